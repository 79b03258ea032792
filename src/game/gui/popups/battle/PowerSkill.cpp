/*
 * Stacks centred images into one power symbol and, once it is activated, turns its rings, pulses
 * its icon and reports taps. init() builds the stack at scale and alpha zero and brings it in
 * after a short delay. activePower() has to come after init(), since it uses the icon and the
 * ornament's children that are made there. The callback receives the launch object that the
 * constructor built.
 */
#include "game/gui/popups/battle/PowerSkill.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

#include <numbers>

using lattice::SCALE;

namespace {

/// From the outermost: the picture's number and how far it turns with each step.
constexpr struct {
    int number;
    double degrees;
} ELLIPSES[] = {{5, 110}, {4, -180}, {3, 0}, {2, 60}, {1, 0}};

}

PowerSkill::PowerSkill(std::shared_ptr<lattice::AssetManager> assetManager, const std::string& heroId,
                       KXGEPowerVOPtr power, Callback<HeroPowerDAOPtr> onPressed)
    : _assetManager(std::move(assetManager)), _launch(make<HeroPowerDAO>(heroId, std::move(power), false)),
      _onPressed(std::move(onPressed)) {}

void PowerSkill::init() {
    Sprite::init();
    const auto add = [this](const lattice::SpritePtr& parent, const std::string& name) {
        const auto image = make<lattice::Image>(VXAssetsManager::getFallbackTexture(_assetManager, name));
        image->centerPivot();
        parent->addChild(image);
        return image;
    };
    // The children are added in the order of ELLIPSES, which lets activePower() pair childAt(i)
    // with ELLIPSES[i].
    for (const auto& ellipse : ELLIPSES)
        add(_ornament, "power_elipse_" + std::to_string(ellipse.number));
    _ornament->setVisible(false);
    addChild(_ornament);
    add(shared(this), _launch->power->type());
    _icon = add(shared(this), VXAssetsManager::TEXTURE_NAME_ICON_SKILL_EXAMPLE);

    setScale(0);
    setAlpha(0);
    tween::to(shared(this), 0.25, {{SCALE, 1}, {lattice::ALPHA, 1}}, {.delay = 0.3});
}

void PowerSkill::activePower() {
    _ornament->setVisible(true);
    for (std::size_t i = 0; i < std::size(ELLIPSES); ++i)
        if (ELLIPSES[i].degrees != 0) turn(_ornament->childAt(i), ELLIPSES[i].degrees);
    tween::to(_icon, 0.4, {{SCALE, 1.1}}, {.delay = 0.3, .runs = 0, .alternate = true});
    make<lattice::Tap>(shared(this), [this] { _onPressed(_launch); });
}

// Makes one relative turn and calls itself again when that ends, so the steps add up: 110 degrees
// are about 1.92 radians, and a new step starts every 1.3 seconds, pause included.
void PowerSkill::turn(const lattice::DisplayObjectPtr& ellipse, double degrees) {
    constexpr double PAUSE = 0.3, SECONDS = 1;
    tween::to(ellipse, SECONDS, {{lattice::ROTATION, tween::by(degrees * std::numbers::pi / 180)}},
              {.delay = PAUSE, .ease = "linear", .onComplete = guard(ellipse, [this, ellipse, degrees] {
                                                     turn(ellipse, degrees);
                                                 })});
}

/*
 * Gives a button its two skins, its sound and two optional lights, and leaves the look to derived
 * classes through createSkin(). The blinking copy and the glow go into the inner _btn, so whatever
 * a derived class adds to the group after init() lies over them. Taps on _btn reach
 * onButtonTriggered(), which plays the sound and sends "triggered" on from the group itself.
 */
#include "game/gui/buttons/SkinButton.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/util/cutBox.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Shape.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

SkinButton::SkinButton(double width, double height)
    : LayoutGroup(controls::AnchorLayout()), buttonSoundName(SoundNames::SFX_BUTTON_FORWARD), _width(width),
      _height(height) {}

void SkinButton::init() {
    LayoutGroup::init();
    setSize(_width, _height);
    // Made in init() since createSkin() is pure virtual: a constructor of this class couldn't
    // reach the derived one.
    _btn->setSkin(createSkin(false));
    _btn->setSkin(createSkin(true), controls::states::DOWN);
    _btn->setSize(_width, _height);
    _btn->addEventListener("triggered", this, &SkinButton::onButtonTriggered);
    addChild(_btn);
}

void SkinButton::onButtonTriggered() {
    KXGESoundManager::playEffect(buttonSoundName);
    dispatchEvent("triggered");
}

void SkinButton::addGlowAndBlink(const lattice::TexturePtr& glowTexture, bool blink) {
    if (blink) {
        _blink = createSkin(false);
        const auto brighter = make<lattice::ColorFilter>();
        brighter->adjustBrightness(0.8);
        _blink->setFilter(brighter);
        _blink->setAlpha(0.2);
        _blink->setTouchable(false);
        _btn->addChild(_blink);
        tween::to(_blink, 1, {{ALPHA, 0}}, {.ease = "linear", .runs = 0, .alternate = true});
    }
    if (!glowTexture) return;
    _glow = make<lattice::Image>(glowTexture);
    _glow->setTouchable(false);
    const auto face = make<lattice::Sprite>();
    // Leaves 7 free on each side, 6 above and 10 below, as 6 + (_height - 16) ends 10 short of the
    // lower edge.
    face->setMask(lattice::polygonMask(cutBox({7, 6, _width - 14, _height - 16}, 16))); // within the rim
    face->addChild(_glow);
    _btn->addChild(face);

    const auto sweep = AnimationUtils::glowSweep(_glow, _width);
    sweep->delay = 1;
    sweep->runs = 0;
    sweep->runDelay = 4;
}

void SkinButton::setResting(bool isResting) {
    constexpr double SHADE = 0.45;
    const auto dark = isResting ? make<lattice::ColorFilter>() : nullptr;
    if (dark) dark->tint(0x000000, SHADE);
    // Null takes the shade off again.
    setFilter(dark);
}

KXGETextFieldPtr SkinButton::createCaption(const std::string& text,
                                           const std::optional<lattice::Glow>& glow) {
    const auto caption = KXGETextManager::getTextfield("dosis_semibold_30", "center", "center");
    lattice::TextFormat format = caption->format();
    format.glow = glow;
    caption->setFormat(format);
    caption->setAutoSize("bothDirections");
    caption->setText(text);
    caption->setTouchable(false);
    return caption;
}

void SkinButton::fit(const lattice::DisplayObjectPtr& content, double offset) const {
    constexpr double MARGIN = 24, LOWEST_FOR_FULL_SIZE = 58;
    // The offset counts twice since the nearer side loses it: at width 240 and offset 10 the room
    // is 240 - 2 * 34 = 172.
    fitWidth(content, _width - 2 * (MARGIN + std::abs(offset)));
    // Buttons lower than 58 limit the scale as well: at height 29 it is at most 0.5.
    content->setScale(std::min(content->scale(), _height / LOWEST_FOR_FULL_SIZE));
}

/*
 * Draws one level as layers: an empty shape that stays, a numbered fill once it is reached, and a
 * moving highlight while it is next. updateUI() compares the two flags with the layers that exist
 * and adds or removes only what differs, so repeated calls don't stack layers or restart the
 * highlight. A fill stays once it is there. setPowerAnimation() may add it ahead of the flag, and
 * the next updateUI() then keeps it.
 */
#include "game/gui/widgets/SkillLevelItem.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

#include <numbers>

using lattice::ALPHA, lattice::SCALE;

namespace {

constexpr double WIDTH = 84, HEIGHT = 44;
constexpr double NUMBER_SCALE = 0.75; // leaves room above and below it
constexpr controls::Anchors MIDDLE{.horizontalCenter = 0, .verticalCenter = 0};

lattice::ImagePtr image(const char* name) {
    return make<lattice::Image>(VXAssetsManager::getTextureFromGui(name));
}

}

void SkillLevelItem::init() {
    LayoutGroup::init();
    setSize(WIDTH, HEIGHT);
    drawInitialUI();
}

void SkillLevelItem::drawInitialUI() {
    // Of four levels, order 0 gets the start, 3 the end, and 1 and 2 the middle. A single level
    // counts as a start.
    addChild(image(order == 0                ? "skill_empty_start"
                   : order == _numLevels - 1 ? "skill_empty_end"
                                             : "skill_empty_middle"),
             MIDDLE);
}

void SkillLevelItem::updateUI() {
    if (evolved && !_fill) addFill();
    if (evolvable && !_highlight) addHighlight();
    // The member is emptied as well, so that a later updateUI() can build a new highlight.
    if (!evolvable && _highlight) std::exchange(_highlight, nullptr)->dispose();
}

void SkillLevelItem::addFill() {
    _fill = make<controls::LayoutGroup>(controls::AnchorLayout());
    _fill->setSize(WIDTH, HEIGHT);
    _fill->addChild(image("skill_full"), MIDDLE);
    const auto number = KXGETextManager::getLabel("dosis_semibold_48_blue_dark", "center");
    number->setText(toText(order + 1));
    number->setScale(NUMBER_SCALE);
    _fill->addChild(number, MIDDLE);
    // With pivot and position both in the middle, at 42 and 22, the pulse grows evenly to all
    // sides instead of from a corner.
    _fill->centerPivot();
    _fill->setPosition(WIDTH / 2, HEIGHT / 2);
    addChild(_fill);
}

void SkillLevelItem::addHighlight() {
    constexpr double FADE = 0.5, TURN = 5; // seconds
    _highlight = make<controls::LayoutGroup>(controls::AnchorLayout());
    _highlight->setSize(WIDTH, HEIGHT);
    addChild(_highlight, MIDDLE);
    const auto glow = image("skill_empty_effect");
    _highlight->addChild(glow, MIDDLE);
    glow->setAlpha(0.2);
    tween::to(glow, FADE, {{ALPHA, 0.8}}, {.runs = 0, .alternate = true});
    // Two copies of one picture turn against each other, a full turn in 5 seconds. The even speed
    // hides where one turn ends and the next begins.
    for (const int direction : {1, -1}) {
        const auto circle = image("skill_empty_effect_circle1");
        circle->centerPivot();
        circle->setPosition(WIDTH / 2, HEIGHT / 2);
        _highlight->addChild(circle);
        tween::to(circle, TURN, {{lattice::ROTATION, 2 * std::numbers::pi * direction}},
                  {.ease = "linear", .runs = 0});
    }
}

void SkillLevelItem::setPowerAnimation(Callback<> complete) {
    constexpr double SECONDS = 0.2;
    if (!_fill) addFill();
    // Only hidden, since evolvable still holds until the next updateUI(), which decides whether
    // the highlight goes.
    if (_highlight) _highlight->setVisible(false);
    const auto burst = make<ParticleFX>(nullptr, HeroLevelUpExplosionParticleFXData(0.05));
    burst->setScale(0.5);
    burst->setPosition(WIDTH / 2, HEIGHT / 2);
    addChild(burst);
    burst->start();

    const auto pulse = make<tween::Timeline>();
    pulse->setOwner(this);
    // Up to one and a half times the size and back to exactly 1, so that the fill ends as
    // updateUI() would have drawn it.
    pulse->add(tween::to(_fill, SECONDS, {{SCALE, 1.5}}, {.ease = "sineOut"}));
    pulse->add(tween::to(_fill, SECONDS, {{SCALE, 1}}, {.ease = "sineIn"}));
    pulse->onComplete = [this, complete] {
        if (_highlight) _highlight->setVisible(true);
        complete();
    };
}

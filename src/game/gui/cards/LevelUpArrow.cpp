/*
 * Lays a light over an arrow and lets a single timeline, built once in init(), swell and fade it.
 * show() and hide() switch the visibility and the timeline together, so a hidden arrow doesn't
 * keep animating.
 */
#include "game/gui/cards/LevelUpArrow.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE;
using Names = VXAssetsManager;

void LevelUpArrow::init() {
    LayoutGroup::init();
    setTouchable(false);
    const auto arrow = make<lattice::Image>(Names::getTextureFromGui(Names::ICON_ARROW_LEVEL_UP));
    const auto light = make<lattice::Image>(Names::getTextureFromGui(Names::ICON_ARROW_LEVEL_UP_ANIMATION));
    addChild(arrow);
    addChild(light);
    setSize(arrow->width(), arrow->height());
    // Scaling then spreads from the arrow's middle instead of the light's top left corner.
    light->centerPivot();
    light->setPosition(arrow->width() / 2, arrow->height() / 2);

    _pulse->pause();
    _pulse->setOwner(this);
    _pulse->runs = 0;
    // A round takes 0.3 + 0.6 for the light and then rests for 1.
    _pulse->runDelay = 1;
    // A round ends at scale 1.5, so the next has to begin from nothing again.
    _pulse->set(light, {{ALPHA, 0}, {SCALE, 0}});
    _pulse->add(tween::to(light, 0.3, {{ALPHA, 1}, {SCALE, 1}}));
    _pulse->add(tween::to(light, 0.6, {{ALPHA, 0}, {SCALE, 1.5}}));
    hide();
}

void LevelUpArrow::show() {
    setVisible(true);
    _pulse->restart();
}

void LevelUpArrow::hide() {
    setVisible(false);
    _pulse->pause();
}

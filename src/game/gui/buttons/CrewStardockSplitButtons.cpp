/*
 * Builds two buttons that slide in from opposite edges of the stage and ask for a screen when
 * tapped. Every slide is preceded by place(), through setHidden() or setShown(), which ends a
 * running slide and sets the starting point. Only show() adds sparks, once both halves have
 * arrived.
 */
#include "game/gui/buttons/CrewStardockSplitButtons.h"

#include "engine/screens/ScreenBundleMVC.h"
#include "engine/screens/ScreenViewMVC.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double LEFT_X = 20, RIGHT_X = 277;

}

void CrewStardockSplitButtons::init() {
    Sprite::init();
    // The badges come first because addButton() hangs them on the captions and updateUI() fills
    // them.
    _heroes = make<CirclePendingComponent>();
    _ships = make<CirclePendingComponent>();
    _left = addButton(VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_LEFT, "crew", -35, _heroes);
    _right = addButton(VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_RIGHT, "stardock", 35, _ships);
    updateUI();
    setShown();
}

void CrewStardockSplitButtons::updateUI() {
    // The rosters are asked only when there is a saved game; otherwise both badges get 0.
    _heroes->showPendings(hasSaveGame() ? Rosters::heroes().numWaitingCards() : 0);
    _ships->showPendings(hasSaveGame() ? Rosters::ships().numWaitingCards() : 0);
}

std::shared_ptr<VXButton>
CrewStardockSplitButtons::addButton(const char* skin, const char* screen, int contentOffset,
                                    const std::shared_ptr<CirclePendingComponent>& badge) {
    // The one word serves as the key of the caption and, below, as the name of the screen.
    const auto button = make<VXButton>(
        skin, translate(screen),
        VXButtonContent{.filters = TextFormat::FITER_GLOW_BLUE, .horizontalCenter = contentOffset});
    button->addEventListener("triggered", this, [this, screen] {
        dispatchEvent(ScreenViewMVC::EVENT_SHOW_SCREEN, true, make<ScreenBundleMVC>(screen));
    });
    button->contentLabel()->addChild(badge, CirclePendingComponent::BESIDE_TEXT);
    addChild(button);
    return button;
}

void CrewStardockSplitButtons::show(Callback<> complete) {
    setHidden();
    slide(LEFT_X, RIGHT_X, "expoIn", [this, complete] {
        addSparks();
        complete();
    });
}

void CrewStardockSplitButtons::hide(Callback<> complete) {
    // Jumps to the resting place first, so hiding halfway through show() still starts from there.
    setShown();
    slide(-_left->width(), Constants::getStageWidth(), "expoOut", std::move(complete));
}

void CrewStardockSplitButtons::setShown() {
    place(LEFT_X, RIGHT_X);
}

void CrewStardockSplitButtons::setHidden() {
    // Each half waits just outside its own edge: the left one at minus its width, the right one at
    // the stage's width.
    place(-_left->width(), Constants::getStageWidth());
}

void CrewStardockSplitButtons::place(double leftX, double rightX) {
    // The member is emptied before the kill, so it no longer points to the ended slide.
    if (_slide) std::exchange(_slide, nullptr)->kill();
    _left->setX(leftX);
    _right->setX(rightX);
}

void CrewStardockSplitButtons::slide(double leftX, double rightX, const char* ease, Callback<> complete) {
    constexpr double SECONDS = 0.3;
    _slide = make<tween::Timeline>();
    _slide->setOwner(this);
    _slide->add({tween::to(_left, SECONDS, {{lattice::X, leftX}}, {.ease = ease}),
                 tween::to(_right, SECONDS, {{lattice::X, rightX}}, {.ease = ease})});
    _slide->onComplete = std::move(complete);
}

void CrewStardockSplitButtons::addSparks() {
    const auto sparks = make<ParticleFX>(
        _assetManager, ParticleFXData{{{.name = "split_buttons_particle", .duration = 0.1}}});
    sparks->timeToKill = 3;
    sparks->setScale(0.3);
    // 50 inside the left half's right end, at mid height. A half 300 wide puts the sparks at x
    // 270, near the seam at 277.
    sparks->setPosition(LEFT_X + _left->width() - 50, _left->height() / 2);
    addChild(sparks);
    sparks->start();
}

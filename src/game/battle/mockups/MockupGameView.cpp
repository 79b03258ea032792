/*
 * Draws what the battle views have in common: a backdrop, a pause button that leads to the rewards
 * and, after a delay, the board. A resolved attack arrives in resolveAttack, becomes an effect on
 * one hero and goes to showAttack, which derived views fill in. In the rival's turn a cover lies
 * over the board. The star and the floating numbers dispose of themselves when their animations
 * end.
 */
#include "game/battle/mockups/MockupGameView.h"

#include "animations/HighlightAnimation.h"
#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/ScreensIds.h"
#include "platform/lattice/Button.h"
#include "platform/lattice/Tap.h"

namespace {

constexpr lattice::Color BACKDROP = 0x1B1740;
constexpr double PAUSE_X = 290, PAUSE_Y = 14;
constexpr double BOARD_DELAY = 1, DISABLER_SECONDS = 0.6, DISABLER_ALPHA = 0.3;

/// Matches are all there is: no gem does more.
class PlainEngine : public KXGEEngine {
protected:
    // Naming KXEngine skips whatever KXGEEngine does in its own version of the step.
    void onGemsMatched() override { KXEngine::onGemsMatched(); }
    void destroyMatchedGems() override { KXEngine::destroyMatchedGems(); }
};

}

KXGEScreenView::Paths MockupGameView::getApplicationAssetsPaths() const {
    return {"assets/game/game.png", "assets/game/game.xml"};
}

void MockupGameView::drawInitialUI() {
    // Added first, so that everything else lies above it.
    addChild(make<lattice::Quad>(stageWidth(), stageHeight(), BACKDROP));
    const auto pause = make<lattice::Button>(texture("btn_pause"));
    pause->setPosition(PAUSE_X, PAUSE_Y);
    pause->addEventListener("triggered", this, &MockupGameView::showRewards);
    addChild(pause);
    // Until this fires kxEngine() returns null, and whoever asks for it must allow for that.
    lattice::juggler().delayCall(this, BOARD_DELAY, [this] { initKXEngine(); });
}

void MockupGameView::initKXEngine() {
    _kxEngine = make<PlainEngine>();
    addChild(_kxEngine);
    _kxEngine->loadResources();
}

double MockupGameView::boardTop() const {
    // With a stage 480 high and a grid 300 high the edge lies at 180.
    return stageHeight() - KXGlobalConstants::GRID_SIZE.y;
}

const KXGEGameVOPtr& MockupGameView::game() const {
    return modelAs<MockupGameModel>().game();
}

void MockupGameView::resolveAttack(const KXGEAttackVO& attack) {
    // The cast holds because MockupGameModel makes its attacks as AttackVO.
    const auto& seen = static_cast<const AttackVO&>(attack);
    // The defender is looked up on the side not in turn, so this has to run before the turn passes
    // on.
    const auto& heroes = game()->getHeroesByTurn(1 - KXGEGameModel::turn());
    showAttack(*make<KXEGHeroEffectApplied>(findBy(heroes, &KXGEHeroVO::id, seen.deffendingHeroId),
                                            seen.hpVariation, seen.shieldVariation));
    updateUI();
}

void MockupGameView::changeTurns(bool isUser) {
    // In the user's turn nothing else happens, and the board is free again.
    hideDisabler();
    if (!isUser) showDisabler({0, boardTop(), stageWidth(), KXGlobalConstants::GRID_SIZE.y});
}

void MockupGameView::showDisabler(const Rectangle& area, Callback<> onTap) {
    // Keeps it to one cover at a time; a second would darken the area further, and the first could
    // no longer be removed through the member.
    hideDisabler();
    _disabler = make<lattice::Quad>(area.width, area.height, 0x000000, 0);
    _disabler->setPosition(area.x, area.y);
    make<lattice::Tap>(_disabler, [onTap](lattice::Tap&) { onTap(); });
    addChild(_disabler);
    fadeAnimation(_disabler, DISABLER_SECONDS, DISABLER_ALPHA);
}

void MockupGameView::hideDisabler() {
    // The member is emptied before the cover is disposed of, so a repeated call finds null and
    // does nothing.
    if (const auto cover = std::exchange(_disabler, nullptr)) cover->dispose();
}

void MockupGameView::showPowerAnimation() {
    constexpr double SECONDS = 0.5, REST = 0.25;
    const auto star =
        addImage("star_power", stageWidth() / 2, stageHeight() - KXGlobalConstants::GRID_SIZE.y / 3);
    star->centerPivot();
    // Otherwise the star could take touches meant for the gems beneath it.
    star->setTouchable(false);
    star->setScale(0);
    make<ScaleHighlightAnimation>(star, SECONDS, 1, 0, 2, REST, [star] { star->dispose(); });
}

void MockupGameView::showVariation(lattice::Sprite& parent, Point place, int value, const char* format) {
    constexpr double WIDTH = 100, HEIGHT = 26, SECONDS = 0.5;
    // Callers pass changes of health and shield alike, and the one that stayed the same gets no
    // number.
    if (value == 0) return;
    const auto text = KXGETextManager::getTextfield(format, "center", "center");
    text->setSize(WIDTH, HEIGHT);
    text->setText(std::to_string(value));
    text->setPosition(place.x, place.y);
    // With the pivot in the middle the text is centred on the place and scales evenly around it:
    // at x 58 its 100 units span 8 to 108.
    text->setPivot(WIDTH / 2, HEIGHT / 2);
    text->setAlpha(0);
    text->setTouchable(false);
    parent.addChild(text);
    make<ScaleFadeHighlightAnimation>(text, SECONDS, 1.5, 1, 1, 0, 1, -1, [text] { text->dispose(); });
}

void MockupGameView::showRewards() {
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::REWARDS_GAME);
    bundle->options.historyEnabled = false;
    showScreen(bundle);
}

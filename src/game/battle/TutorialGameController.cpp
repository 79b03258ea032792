/*
 * Adds hints about tokens to the ordinary course of a battle. Whenever the player may move, it
 * looks for a gem whose token has a hint and points at it; picking a gem or interchanging gems
 * ends the hint. The field with the hint's view links the two halves: while it is set, no other
 * hint starts.
 */
#include "game/battle/TutorialGameController.h"

#include "game/base/TutorialManager.h"
#include "game/battle/board/CounterModifier.h"
#include "game/battle/board/GameEngine.h"
#include "kxengine/KXEventTypes.h"
#include "platform/lattice/Stage2D.h"

namespace {

constexpr double CORNER_RADIUS = 10;
constexpr int FROM_ABOVE = 90;

struct Hint {
    ClassRecord token;
    int calledBy;
};

// The rows are tried from the top and the first class that fits wins, so a class that also fits a
// later row has to stand before it.
const Hint HINTS[] = {
    {ClassRecord::of<CounterModifier>(), TutorialManager::CALLED_BY_COUNTER_GEM_ADDED},
    {ClassRecord::of<KXGEAttackModifier>(), TutorialManager::CALLED_BY_ATTACK_GEM_ADDED},
    {ClassRecord::of<KXGEDefenseModifier>(), TutorialManager::CALLED_BY_DEFENSE_GEM_ADDED},
    {ClassRecord::of<KXGELifeModifier>(), TutorialManager::CALLED_BY_LIFE_MODIFIER_GEM_ADDED},
};

}

void TutorialGameController::initializeViewEvents() {
    GameController::initializeViewEvents();
    view()->addEventListener(KXEventTypes::GEMS_INTERCHANGED, this, &TutorialGameController::endHint);
}

void TutorialGameController::onMoveEnabled() {
    GameController::onMoveEnabled();
    tutorialModifierGem();
}

void TutorialGameController::tutorialModifierGem() {
    const auto tutorials = getModel<TutorialManager>();
    // Waits until the synchronous tutorial is over, so that two lessons don't run at once, and
    // stops looking when the tokens' tutorial has ended.
    if (_tutorialModifierView || !tutorials->isEndedSynchronousTutorial() ||
        tutorials->isEndedModifierGemsTutorial())
        return;
    const auto& board = static_cast<GameEngine&>(*kxEngine());
    // One hint at a time: the search returns at the first gem that fits, and the others wait for a
    // later move.
    for (const KXGEGemPtr& gem : board.gemsWithModifiers())
        for (const auto& [token, calledBy] : HINTS) {
            if (!token.isClassOf(gem->modifier())) continue;
            const double size = board.gemSize();
            // Counted up from the bottom of the stage, where the board is taken to end. With 8
            // rows, gems of 70 and a stage of 960, row 7 starts at 890 and row 0 at 400.
            const double y = baseView()->stageHeight() - (board.grid().rows() - gem->pos().y) * size;
            const KXGETutorialBound place = {
                .place = {gem->x(), y, size, size}, .radious = CORNER_RADIUS, .direction = FROM_ABOVE};
            _tutorialModifierView =
                tutorials->showAsyncTutorial(calledBy, *baseView(), tutorialBounds({{place}}));
            return;
        }
}

void TutorialGameController::endHint() {
    // The field is emptied before the hint goes on, so a call that comes back here meanwhile finds
    // nothing to end twice.
    if (const auto hint = std::exchange(_tutorialModifierView, nullptr)) hint->nextAction();
}

void TutorialGameController::onGemSelected(Event& event) {
    // The hint goes first, before the base class acts on the gem.
    endHint();
    GameController::onGemSelected(event);
}

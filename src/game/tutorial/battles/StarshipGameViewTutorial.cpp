/*
 * Chooses the board of a battle of ships and reports the end of the intro animations, from which
 * the first lesson starts.
 */
#include "game/tutorial/battles/StarshipGameViewTutorial.h"

#include "game/base/TutorialManager.h"
#include "game/tutorial/battles/ScriptedGameEngine.h"

std::shared_ptr<GameEngine> StarshipGameViewTutorial::instanceGameEngine() {
    // Either reason is enough for the plain board: tutorials are off, or the first mission has
    // been played.
    if (!getModel<TutorialManager>()->enabled || TutorialManager::firstMissionPlayed())
        return StarshipGameView::instanceGameEngine();
    return make<ScriptedGameEngine>(gameModel().mode.gameType, BoardScript::STARSHIP);
}

void StarshipGameViewTutorial::onCompleteIntroAnimations() {
    StarshipGameView::onCompleteIntroAnimations();
    dispatchEvent(EVENT_ON_COMPLETE_INTRO_ANIMATIONS);
}

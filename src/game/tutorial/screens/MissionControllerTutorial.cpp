/*
 * Announces three steps on the briefing once its animation has ended: the rivals, the rewards,
 * then the continue button. A press on the last is told as EVENT_FIGHT_DIRECTLY, which the
 * controller answers by setting up the second mission and showing the scenes screen, with
 * GAME_STARSHIP as the screen to follow.
 */
#include "game/tutorial/screens/MissionControllerTutorial.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/tutorial/screens/places.h"

void MissionViewTutorial::onAnimationFinished() {
    MissionView::onAnimationFinished();
    readyForTutorial(*this,
                     {{brightPlace(*_rivals, ABOVE)},
                      {brightPlace(*_rewardsGroup, ABOVE)},
                      {pressedPlace(brightPlace(*_continueBtn, ABOVE), shared(this), EVENT_FIGHT_DIRECTLY)}});
}

void MissionControllerTutorial::initializeViewEvents() {
    GuidedScreen::initializeViewEvents();
    view()->addEventListener(MissionViewTutorial::EVENT_FIGHT_DIRECTLY, this,
                             &MissionControllerTutorial::onFightDirectly);
}

void MissionControllerTutorial::onFightDirectly() {
    TutorialManager::setSecondMissionData();
    showScreen(ScreensIds::SCENES,
               {{GlobalConstants::EXTRA_PARAM_SCENE_RESULT_TYPE, KXGESceneTemplate::INIT},
                {GlobalConstants::EXTRA_PARAM_NEXT_SCREEN_ID, ScreensIds::GAME_STARSHIP}});
}

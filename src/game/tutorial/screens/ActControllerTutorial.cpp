/*
 * Guides the player on the map, first to the second mission and, when that has been taught, to the
 * store page of the first pack. The view offers places when its animation ends, and showStep
 * chooses the tutorial by the same test. The way to the pack goes through the menu button and the
 * recruit shortcut to the store. Each press adds the next place or leaves the screen.
 */
#include "game/tutorial/screens/ActControllerTutorial.h"

#include "game/base/ScreenManager.h"
#include "game/base/header/Header.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/tutorial/screens/places.h"

namespace {

bool isMissionTaught() {
    return getModel<TutorialManager>()->isTutorialFinished(TutorialKeys::TUTORIAL_07_01_ACT);
}

/// The circle of the second mission, when the map stands at its lower end.
Rectangle secondMission(double stageHeight) {
    // BOTTOM reaches from the stage's lower edge to the top of the circle: on a stage 960 high it
    // starts at 515 and ends at 605.
    constexpr double SIZE = 90, BOTTOM = 445;
    const bool isVey = clientData().seletedGenerationOnStart == GlobalConstants::CAMPAING_TYPE_VEY;
    return {isVey ? 208.0 : 48.0, stageHeight - BOTTOM, SIZE, SIZE};
}

/// The store's page with the player's first pack; null without one.
KXGESectionPackTemplatePtr sectionOfPack() {
    // Only the first packet is looked at. An unknown pack gives null as well.
    if (saveGame().packets.empty()) return nullptr;
    const auto pack = templates().getPackByItemPack(saveGame().packets.front()->itemTemplateId);
    return pack ? templates().getSectionPackByPackTemplateId(pack->id) : nullptr;
}

}

double ActViewTutorial::calculateScrollPosition() {
    // Until the guided session is over, the map rests at its lower end, because secondMission has
    // fixed places that fit only there.
    return getModel<TutorialManager>()->isEndedSynchronousTutorial() ? ActView::calculateScrollPosition()
                                                                     : _list->maxVerticalScrollPosition();
}

void ActViewTutorial::onAnimationFinished() {
    ActView::onAnimationFinished();
    // With the mission taught, the event still goes out but without places, since showStep adds
    // the menu button itself.
    if (!isMissionTaught())
        readyForTutorial(*this, {{brightPlace(secondMission(stageHeight()), RIGHT)}});
    else
        readyForTutorial(*this, {});
}

void ActControllerTutorial::initializeViewEvents() {
    GuidedScreen::initializeViewEvents();
    view()->addEventListener(Header::EVENT_MENU_SHORTCUT_OPENED, this, &ActControllerTutorial::onMenuOpened);
    view()->addEventListener(ActViewTutorial::EVENT_RECRUIT_PRESSED, this,
                             &ActControllerTutorial::onRecruitPressed);
}

KXGETutorialViewPtr ActControllerTutorial::showStep(const TutorialBoundsPtr& places) {
    if (!isMissionTaught()) return GuidedScreen::showStep(places);
    // Null tells the base that no step is due, and the map stays a plain one.
    if (!sectionOfPack()) return nullptr;
    // The list is still empty here. The tutorial shares it, so a step added on start is seen.
    const auto step =
        tutorials().showAsyncTutorial(TutorialManager::CALLED_BY_ACT_AFTER_GETTING_PACK, *view(), places);
    // The bar comes after the game's first screen.
    if (step) step->onStart = [places] { places->steps.push_back({menuButtonPlace()}); };
    return step;
}

void ActControllerTutorial::onMenuOpened() {
    const auto menu = getModel<ScreenManager>()->header()->menu();
    // The shortcut exists only in the open menu, so its place is added now. If no step shows,
    // moveOn does nothing.
    moveOn({pressedPlace(brightPlace(*menu->recruitShortcut(), RIGHT), view(),
                         ActViewTutorial::EVENT_RECRUIT_PRESSED)});
}

void ActControllerTutorial::onRecruitPressed() {
    // The header is shared by the screens, so its menu has to be closed before this one is left.
    getModel<ScreenManager>()->header()->hideMenu();
    showScreen(NavigationManager::storeBundle(sectionOfPack()->id));
}

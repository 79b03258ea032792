#include "game/tutorial/screens/StarshipStatsControllerTutorial.h"

#include "game/base/ScreenManager.h"
#include "game/base/header/Header.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/tutorial/screens/places.h"

namespace {

using Keys = TutorialKeys;

constexpr int FIRST_CREW_LEVEL = 10;

bool isLevelUpTaught() {
    return getModel<TutorialManager>()->isTutorialFinished(Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS);
}

}

void StarshipStatsViewTutorial::onPageShown() {
    const auto& button = isLevelUpTaught() ? _boxDetailStats->healBtn() : _boxDetailStats->levelUpBtn();
    if (button) readyForTutorial(*this, {{brightPlace(*button, ABOVE)}}); // a ship may need neither
}

void StarshipStatsViewTutorial::playLevelUpAnimation(Callback<> complete) {
    dispatchEvent(EVENT_LEVEL_UP_SHOWN);
    StarshipStatsView::playLevelUpAnimation(std::move(complete));
}

void StarshipStatsControllerTutorial::initializeViewEvents() {
    GuidedStatsPage::initializeViewEvents();
    view()->addEventListener(StarshipStatsViewTutorial::EVENT_LEVEL_UP_SHOWN, this, [this] { fadeStep(0); });
    view()->addEventListener(StarshipStatsViewTutorial::EVENT_HOME_PRESSED, this,
                             &StarshipStatsControllerTutorial::onHomePressed);
    if (const auto navigator = navigatorControllerParent.lock())
        navigator->view()->addEventListener(Header::EVENT_MENU_SHORTCUT_OPENED, this,
                                            &StarshipStatsControllerTutorial::onMenuOpened);
}

KXGETutorialViewPtr StarshipStatsControllerTutorial::showStep(const TutorialBoundsPtr& places,
                                                              Callback<> onEnded) {
    if (isLevelUpTaught()) return GuidedStatsPage::showStep(places, std::move(onEnded));
    return tutorials().showNextTutorial(TutorialManager::CALLED_BY_DETAIL_SHIP_STATS, *view(), places,
                                        std::move(onEnded));
}

void StarshipStatsControllerTutorial::levelUpProccess() {
    _levelBefore = model()->unit->currentLevel();
    const bool isPossible = model()->unit->canLevelUp();
    GuidedStatsPage::levelUpProccess();
    if (!isPossible) moveOn({menuButtonPlace()}); // there is nothing to wait for
}

void StarshipStatsControllerTutorial::onLevelUpProcessComplete() {
    fadeStep(1);
    moveOn({menuButtonPlace()});
    const int level = model()->unit->currentLevel();
    if (isLevelUpTaught() && level == FIRST_CREW_LEVEL && level > _levelBefore) offerCompartments();
}

void StarshipStatsControllerTutorial::offerCompartments() const {
    constexpr int COMPARTMENTS = 2; // page
    const auto ship = std::static_pointer_cast<ShipVO>(model()->unit);
    const bool hasCrew = std::ranges::any_of(clientData().heroes, [&](const KXGEHeroVOPtr& hero) {
        return static_cast<HeroVO&>(*hero).generation() == ship->generation();
    });
    if (!hasCrew || ship->getCurrentNumberSlotsCrewAvailable() < 1) return;
    const auto bundle = NavigationManager::starshipDetailBundle(ship, COMPARTMENTS);
    bundle->options.refreshCurrentScreen = true;
    showScreen(bundle);
}

void StarshipStatsControllerTutorial::onMenuOpened() {
    const auto menu = getModel<ScreenManager>()->header()->menu();
    moveOn({pressedPlace(brightPlace(*menu->homeShortcut(), RIGHT), view(),
                         StarshipStatsViewTutorial::EVENT_HOME_PRESSED)});
}

void StarshipStatsControllerTutorial::onHomePressed() {
    getModel<ScreenManager>()->header()->hideMenu();
    showScreen(ScreensIds::MAIN_MENU);
}

/*
 * Runs the ship's values page in two phases, told apart by isLevelUpTaught(): first the level-up
 * button and the way to the main menu, later the heal button. In the first, leadToMenu() moves the
 * shown step on as soon as a level is gained or none can be. Opening the header's menu makes its
 * home shortcut the bright place, and a press on that shows the main menu. Outside such a step,
 * reaching FIRST_CREW_LEVEL may open the ship's compartments.
 */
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

void StarshipStatsControllerTutorial::initializeViewEvents() {
    GuidedStatsPage::initializeViewEvents();
    view()->addEventListener(StarshipStatsViewTutorial::EVENT_HOME_PRESSED, this,
                             &StarshipStatsControllerTutorial::onHomePressed);
    // The parent is held weakly, so the menu is listened to only while a navigator is there.
    if (const auto navigator = navigatorControllerParent.lock())
        navigator->view()->addEventListener(Header::EVENT_MENU_SHORTCUT_OPENED, this,
                                            &StarshipStatsControllerTutorial::onMenuOpened);
}

bool StarshipStatsControllerTutorial::isStepDue() const {
    return !isLevelUpTaught() || GuidedStatsPage::isStepDue();
}

// Measured against the template's first level, not _levelBefore, so a level gained before this
// page was opened counts too.
bool StarshipStatsControllerTutorial::hasGainedLevel() const {
    return model()->unit->currentLevel() > model()->unit->heroTemplate()->tier->initialLevel;
}

bool StarshipStatsControllerTutorial::canGainLevel() const {
    return model()->unit->canLevelUp() && saveGame().basicCoins >= model()->unit->pxForNextLevel();
}

KXGETutorialViewPtr StarshipStatsControllerTutorial::showStep(const TutorialBoundsPtr& places) {
    if (isLevelUpTaught()) return GuidedStatsPage::showStep(places);
    const auto step =
        tutorials().showNextTutorial(TutorialManager::CALLED_BY_DETAIL_SHIP_STATS, *view(), places);
    if (!step) return nullptr;
    // With a level already gained, or none within reach, there is nothing to wait for on the
    // level-up button, so the step moves on at once.
    if (hasGainedLevel() || !canGainLevel()) leadToMenu(*step);
    step->onStart = [places] {
        places->steps.push_back({menuButtonPlace()});
    }; // the bar may come after the page
    return step;
}

/// Only a level is praised.
void StarshipStatsControllerTutorial::leadToMenu(KXGETutorialView& step) const {
    constexpr int MENU = 2; // text
    if (!hasGainedLevel()) step.replaceText(MENU, translate("tutorial_open_a_pack1"));
    step.nextAction();
}

void StarshipStatsControllerTutorial::levelUpProccess() {
    // Has to be read before the base class starts the process; onLevelUpProcessComplete() compares
    // with it. From 9 to 10 counts as gained, from 10 to 10 doesn't.
    _levelBefore = model()->unit->currentLevel();
    GuidedStatsPage::levelUpProccess();
}

void StarshipStatsControllerTutorial::onLevelUpProcessComplete() {
    const int level = model()->unit->currentLevel();
    const bool hasGained = level > _levelBefore;
    if (const auto step = shownStep(); step && !isLevelUpTaught()) {
        // If no level was gained but one can still be paid for, the step stays, and the player can
        // press again.
        if (hasGained || !canGainLevel()) leadToMenu(*step);
    } else if (hasGained && level == FIRST_CREW_LEVEL) {
        offerCompartments();
    }
}

void StarshipStatsControllerTutorial::offerCompartments() const {
    constexpr int COMPARTMENTS = 2; // page
    const auto ship = std::static_pointer_cast<ShipVO>(model()->unit);
    // The compartments are worth showing only if the player owns a hero of the ship's generation
    // and the ship has at least one crew slot.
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

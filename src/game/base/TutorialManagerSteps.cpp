/*
 * Answers a screen that asks whether a tutorial step is due. Two tables translate the caller's
 * number into a step: SESSION for the guided first session, HINTS for advice whose moment may come
 * at any time. showNextTutorial() and showAsyncTutorial() look up their row, test its conditions,
 * and leave the display to show(). That one gives null while another tutorial is running or when
 * the view declines, so a caller gets a view only for a step that was accepted.
 */
#include "game/base/BaseScreenView.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/tutorial/Tutorial.h"
#include "game/rules/lookups.h"

// Which step is due when a screen asks.

namespace {

using Keys = TutorialKeys;
using Manager = TutorialManager;

// The two optional keys work differently: follows holds the step back until another is finished,
// while ledHere finishes another. ledHere has an effect only for callers that
// leadsToSecondMission() accepts.
struct SessionStep {
    int calledBy;
    const char* key;
    const char* follows = nullptr; // nothing before this step is finished
    const char* ledHere = nullptr; // the step that is over once its screen has led to this one
};

// A caller is looked up by its number and the first match wins, so a second row with the same
// number would never be reached.
constexpr SessionStep SESSION[] = {
    {Manager::CALLED_BY_STARSHIP_GAME_CONTROLLER, Keys::TUTORIAL_01_01_FIRST_MATCH_3},
    {Manager::CALLED_BY_GAME_REWARDS, Keys::TUTORIAL_02_01_FIRST_REWARDS},
    {Manager::CALLED_BY_STARDOCK, Keys::TUTORIAL_03_01_STARDOCK},
    {Manager::CALLED_BY_DETAIL_SHIP_FEATURES, Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES},
    {Manager::CALLED_BY_DETAIL_SHIP_STATS, Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS,
     Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES},
    {Manager::CALLED_BY_MAIN_MENU, Keys::TUTORIAL_05_01_MAIN_MENU},
    {Manager::CALLED_BY_STORYLINES, Keys::TUTORIAL_06_01_STORYLINES, nullptr, Keys::TUTORIAL_05_01_MAIN_MENU},
    {Manager::CALLED_BY_ACT, Keys::TUTORIAL_07_01_ACT, nullptr, Keys::TUTORIAL_06_01_STORYLINES},
    {Manager::CALLED_BY_MISSION, Keys::TUTORIAL_08_01_MISSION, nullptr, Keys::TUTORIAL_07_01_ACT},
    {Manager::CALLED_BY_FIGHT_DIPLOMACY, Keys::TUTORIAL_10_01_FIGHT_DIPLOMACY},
    {Manager::CALLED_BY_GAME_DIPLOMACY, Keys::TUTORIAL_GAME_DIPLOMACY_03_01},
    {Manager::CALLED_BY_CHARACTER_GAME_CONTROLLER, Keys::TUTORIAL_CHARACTER_GAME_INIT},
};

/// Between the two scripted battles. Later on these steps would lead nowhere.
bool leadsToSecondMission(int calledBy) {
    // Rests on the order of the numbers: 1 to 9 belong to the time between the battles, while 0,
    // 10, 25 and 100 don't. A new caller numbered within the range falls under the same
    // restriction.
    return calledBy >= Manager::CALLED_BY_GAME_REWARDS && calledBy <= Manager::CALLED_BY_MISSION;
}

struct Hint {
    int calledBy;
    const char* key;
    const char* item = nullptr; // the player has to have one
    const char* follows = nullptr;
};

// CALLED_BY_DETAIL_SHIP_STATS stands in SESSION too. Which step is meant depends on the method
// that the screen calls.
constexpr Hint HINTS[] = {
    {Manager::CALLED_BY_STARSHIP_POWER_FILL, Keys::TUTORIAL_STARSHIP_POWER_FILL},
    {Manager::CALLED_BY_CHARACTER_POWER_FILL, Keys::TUTORIAL_CHARACTER_POWER_FILL},
    {Manager::CALLED_BY_CHARACTER_SELECT_RIVAL, Keys::TUTORIAL_CHARACTER_RIVAL_SELECT},
    {Manager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS, Keys::TUTORIAL_SHIP_COMPARTMENTS},
    {Manager::CALLED_BY_DETAIL_SHIP_STATS, Keys::TUTORIAL_REPAIR_STARSHIP,
     GlobalConstants::ITEM_HEAL_SHIP_KEY},
    {Manager::CALLED_BY_DETAIL_CHARACTER_STATS, Keys::TUTORIAL_HEAL_CHARACTER,
     GlobalConstants::ITEM_HEAL_HERO_KEY},
    {Manager::CALLED_BY_COUNTER_GEM_ADDED, Keys::TUTORIAL_COUNTER_GEM},
    {Manager::CALLED_BY_ATTACK_GEM_ADDED, Keys::TUTORIAL_ATTACK_GEM},
    {Manager::CALLED_BY_DEFENSE_GEM_ADDED, Keys::TUTORIAL_DEFENSE_GEM},
    {Manager::CALLED_BY_LIFE_MODIFIER_GEM_ADDED, Keys::TUTORIAL_LIFE_MODIFIER_GEM},
    {Manager::CALLED_BY_ACT_AFTER_GETTING_PACK, Keys::TUTORIAL_OPEN_A_PACK},
    {Manager::CALLED_BY_PACK_STORE, Keys::TUTORIAL_PACK_STORE, nullptr, Keys::TUTORIAL_OPEN_A_PACK},
};

}

KXGETutorialViewPtr TutorialManager::showNextTutorial(int calledBy, BaseScreenView& view,
                                                      TutorialBoundsPtr bounds) {
    const auto* step = std::ranges::find(SESSION, calledBy, &SessionStep::calledBy);
    if (step == std::end(SESSION)) return nullptr;
    if (leadsToSecondMission(calledBy)) {
        // Too early without the first win, too late after the second or with the tutorial off.
        // Nothing is marked as finished in either case.
        if (!firstMissionPlayed() || isEndedSynchronousTutorial()) return nullptr;
        // Having arrived here proves that the earlier step was understood. Asking from the
        // storylines ends the step of the main menu, even if no step is shown now.
        if (step->ledHere) markTutorialAsFinished(step->ledHere);
    }
    if (step->follows && !isTutorialFinished(step->follows)) return nullptr;
    const std::string group(Keys::groupKey(step->key));
    if (calledBy == CALLED_BY_GAME_DIPLOMACY && !isFirstTalk()) return nullptr;
    // After the first win a finished group stays finished. A player who lost that battle has its
    // group reopened below and sees the explanation again.
    const bool isFirstBattle = calledBy == CALLED_BY_STARSHIP_GAME_CONTROLLER && !firstMissionPlayed();
    if (isFirstBattle || calledBy == CALLED_BY_GAME_DIPLOMACY)
        unmarkGroup(group); // a lost first try is explained again
    // The group decides, not the single step, so unmarkGroup() has to come before this line to
    // have an effect.
    return isTutorialFinished(group) ? nullptr : show(step->key, view, std::move(bounds));
}

KXGETutorialViewPtr TutorialManager::showAsyncTutorial(int calledBy, BaseScreenView& view,
                                                       TutorialBoundsPtr bounds) {
    const auto* hint = std::ranges::find(HINTS, calledBy, &Hint::calledBy);
    // An item is asked for only where the row names one, and one piece is enough: with 0 repair
    // items the hint about repairing waits.
    if (hint == std::end(HINTS) || (hint->follows && !isTutorialFinished(hint->follows)) ||
        (hint->item && saveGame().getItemAmount(hint->item) <= 0))
        return nullptr;
    return show(hint->key, view, std::move(bounds));
}

KXGETutorialViewPtr TutorialManager::show(std::string_view key, BaseScreenView& view,
                                          TutorialBoundsPtr bounds) const {
    // Two steps at once would compete for the same screen. The caller gets null, and the new step
    // isn't marked as finished.
    if (isRunning()) return nullptr;
    // The other story's list stands where the text usually does.
    std::vector<double> tops;
    if (key == Keys::TUTORIAL_06_01_STORYLINES && clientData().seletedGenerationOnStart == "vey")
        tops = {500};
    const auto tutorial = makeTutorial(key, std::move(bounds), std::move(tops));
    // Null when the view declines, so that no caller moves on a step that isn't on display.
    return view.showTutorial(std::string(key), tutorial) ? tutorial : nullptr;
}

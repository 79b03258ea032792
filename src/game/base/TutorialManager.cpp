/*
 * Works out where a new player's guided first session goes on. No position is stored: it follows
 * from the missions won in the saved game and from the tutorial keys that are finished.
 * startScreen() resumes after a start and looks for uncollected rewards before it lets
 * prepareNextStage() go through the steps in their order, while nextScreenId() answers a single
 * screen that wants to move on. On the way the chosen mission and its rivals are written to the
 * global model, from which the selected battle is read later. Finishing the last step of a group
 * finishes the group, and most decisions here ask for the group.
 */
#include "game/base/TutorialManager.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/rules/VersusRound.h"
#include "game/rules/factories/Rivals.h"
#include "game/rules/lookups.h"

#include <ranges>

namespace {

using Keys = TutorialKeys;

// isEndedModifierGemsTutorial() wants all four. They may be finished in whatever order the gems
// turn up.
constexpr const char* MODIFIER_GEM_HINTS[] = {Keys::TUTORIAL_COUNTER_GEM, Keys::TUTORIAL_ATTACK_GEM,
                                              Keys::TUTORIAL_DEFENSE_GEM, Keys::TUTORIAL_LIFE_MODIFIER_GEM};

/// Of the story that the player has begun with.
struct FirstStory {
    const char *campaign, *act, *firstMission, *secondMission, *firstDiplomacyMission;
};
constexpr FirstStory VEY{"vey", "vey-1", "vey-1-1", "vey-1-2", "vey-1-3"};
// The talk is the fourth mission here but the third of "vey", so its id can't be derived from a
// common pattern.
constexpr FirstStory ZOR{"zor", "zor-1", "zor-1-1", "zor-1-2", "zor-1-4"};

// Whatever isn't "vey" counts as "zor", even when nothing has been chosen yet. Where that matters
// the choice has to be checked as well, as isEndedSynchronousTutorial() does.
const FirstStory& firstStory() {
    return clientData().seletedGenerationOnStart == VEY.campaign ? VEY : ZOR;
}

bool hasWon(const char* mission) {
    return saveGame().getNumCompletedChapter(firstStory().campaign, firstStory().act, mission) > 0;
}

void selectAct(const std::string& campaignId, const std::string& actId) {
    globalModel().setExtraParam(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_CAMPAIGN);
    globalModel().setExtraParams(selectionOf(campaignId, actId));
}

/// The last won battle whose rewards nobody has collected becomes the selected one. Those of a versus round
/// that is over are offered by every screen.
bool selectUncollectedBattle() {
    // From the newest to the oldest. A reward whose mission has no template, or whose round
    // doesn't qualify, is passed over, and an older one may still be found.
    for (const auto& reward : saveGame().rewards | std::views::reverse) {
        const auto& info = reward->info;
        if (reward->type == KXGERewardsVO::CAMPAIGN_TYPE &&
            templates().getCampaignChapterById(info.stageKey, info.actKey, info.chapterKey)) {
            TutorialManager::setMissionRivalsData(info.stageKey, info.actKey, info.chapterKey);
            return true;
        }
        // Besides a round that is still running, the player needs progress in it; without that the
        // reward is skipped.
        if (reward->type == KXGERewardsVO::EVENT_PVP_TYPE &&
            !VersusRound::isOver(info.stageKey, info.rankingKey) &&
            saveGame().getEventProgressByRankingId(info.rankingKey)) {
            globalModel().setExtraParam(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_VS);
            globalModel().setExtraParam(GlobalConstants::GP_ID_EVENT_SELECTED, info.stageKey);
            return true;
        }
    }
    return false;
}

/// The player has a ship of each generation. The one of the other story comes second for "vey", first else.
ShipVOPtr shipToTeach() {
    const auto& ships = clientData().ships;
    // With fewer than two ships there is nothing to choose from. Callers have to expect null.
    if (ships.size() < 2) return nullptr;
    const std::string generation = firstStory().campaign;
    // The campaign ids are written in lower case, so the generation is brought to the same form
    // before they are compared.
    const auto isOfStory = [&](const ShipVOPtr& ship) { return lowerCase(ship->generation()) == generation; };
    // Only the expected place is tested, and the other ship is taken if it doesn't match. For
    // "zor" with the ships zor, vey: the second is no "zor", so the first is returned.
    return generation == VEY.campaign ? (isOfStory(ships[0]) ? ships[0] : ships[1])
                                      : (isOfStory(ships[1]) ? ships[1] : ships[0]);
}

/// The selected mission is the first of a story and has just been won for the first time.
bool isFirstWinOfStory() {
    const SelectedBattle battle = globalModel().selectedBattle();
    if (battle.mode != GlobalConstants::GAME_MODE_CAMPAIGN) return false;
    const auto progress = saveGame().getActProgressbyId(battle.campaign, battle.act);
    const auto mission = templates().getCampaignChapterById(battle.campaign, battle.act, battle.chapter);
    // Exactly one win, not at least one: a repeated mission counts 2 and is no first win any more.
    // It has to be asked after the win has been entered in the saved game.
    return progress && progress->act->order == 1 && mission && mission->order == 1 &&
           saveGame().getNumCompletedChapter(battle.campaign, battle.act, battle.chapter) == 1;
}

}

/// What the session has come to is selected even when nobody is led there.
std::optional<NextTutorialInfo> TutorialManager::startScreen() {
    // Rewards come first and return at once, because prepareNextStage() would select another
    // battle over the one they belong to. They are offered even when the tutorial is disabled.
    if (selectUncollectedBattle())
        return NextTutorialInfo{.screenId = ScreensIds::REWARDS_GAME, .historyEnabled = false};
    auto next = prepareNextStage();
    return enabled ? std::move(next) : std::nullopt;
}

std::optional<NextTutorialInfo> TutorialManager::prepareNextStage() {
    const auto isOpen = [this](const char* group) { return !isTutorialFinished(group); };
    const auto screen = [](const char* id, TablePtr extra = {}) {
        return NextTutorialInfo{.screenId = id, .historyEnabled = false, .extra = std::move(extra)};
    };
    // Until the first mission is won each start begins with the opening scene. The table tells
    // that screen to go on to the battle, for which the mission is selected beforehand.
    if (!firstMissionPlayed()) {
        setFirstMissionData();
        return screen(ScreensIds::SCENES,
                      std::make_shared<Table>(
                          Table{{GlobalConstants::GP_MISSION_TYPE, GlobalConstants::GAME_TYPE_STARSHIP},
                                {GlobalConstants::EXTRA_PARAM_NEXT_SCREEN_ID, ScreensIds::GAME_STARSHIP},
                                {GlobalConstants::EXTRA_PARAM_SCENE_RESULT_TYPE, KXGESceneTemplate::INIT}}));
    }
    // From here on the first mission is won. With "vey", a win of "vey-1-2" ends the session; as
    // long as it is missing, the first step below that is still open is taken.
    if (hasWon(firstStory().secondMission)) return {};
    if (isOpen(Keys::GROUP_02_FIRST_REWARDS)) {
        setFirstMissionData();
        return screen(ScreensIds::REWARDS_GAME);
    }
    // A step that can't be shown any more is behind the player.
    if (isStardockStepDue()) return screen(ScreensIds::STARDOCK);
    // There may be no ship to teach with. Then shipDetailScreen() finishes the group itself and
    // gives none, and the search goes on with the storylines.
    if (isOpen(Keys::GROUP_04_DETAIL_SHIP))
        if (auto detail = shipDetailScreen()) return detail;
    if (isOpen(Keys::GROUP_06_STORYLINES)) return screen(ScreensIds::STORYLINES);
    if (isOpen(Keys::GROUP_07_ACT)) {
        selectAct(firstStory().campaign, firstStory().act);
        return screen(ScreensIds::ACT);
    }
    // Needed for both screens. Someone who has finished the mission step but not won the battle
    // goes straight back into it.
    setSecondMissionData();
    return screen(isOpen(Keys::GROUP_08_MISSION) ? ScreensIds::MISSION : ScreensIds::GAME_STARSHIP);
}

std::optional<NextTutorialInfo> TutorialManager::shipDetailScreen() {
    if (!shipToTeach()) {
        // Every step is marked, which closes the group too. The session would otherwise come back
        // here at each start.
        for (const char* key : Keys::keysOfGruop(Keys::GROUP_04_DETAIL_SHIP))
            markTutorialAsFinished(key);
        return {};
    }
    // Without power levels to spend the features have nothing to show. Marking the step makes the
    // next lines choose the page with the stats.
    if (shipToTeach()->availablePowerLevels() <= 0)
        markTutorialAsFinished(Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES);
    constexpr int STATS = 0, FEATURES = 1; // pages
    const int page = isTutorialFinished(Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES) ? STATS : FEATURES;
    const auto bundle = NavigationManager::starshipDetailBundle(shipToTeach(), page);
    return NextTutorialInfo{
        .screenId = bundle->screenId, .historyEnabled = false, .extra = bundle->options.extraParams};
}

std::optional<NextTutorialInfo> TutorialManager::nextScreenId(int calledBy) const {
    const auto screenIf = [](bool isDue, const char* id) {
        return isDue ? std::optional(NextTutorialInfo{.screenId = id}) : std::nullopt;
    };
    // The last two cases need no look at enabled, since isEndedSynchronousTutorial() is true when
    // the tutorial is off. The first has no such test; nextScreenTutoredAfterMatch() makes it
    // before it asks.
    switch (calledBy) {
    case CALLED_BY_GAME_REWARDS:
        return screenIf(isFirstWinOfStory(), ScreensIds::STARDOCK);
    case CALLED_BY_STARDOCK:
        return screenIf(!isEndedSynchronousTutorial() && !isTutorialFinished(Keys::GROUP_04_DETAIL_SHIP),
                        ScreensIds::STARSHIP_DETAIL);
    case CALLED_BY_DETAIL_SHIP_FEATURES:
        return screenIf(
            !isEndedSynchronousTutorial() && !isTutorialFinished(Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS), "");
    default:
        return {};
    }
}

ScreenBundleMVCPtr TutorialManager::nextScreenTutoredAfterMatch(bool userWin) const {
    const auto next = enabled && userWin ? nextScreenId(CALLED_BY_GAME_REWARDS) : std::nullopt;
    if (!next) return nullptr;
    const auto bundle = make<ScreenBundleMVC>(next->screenId);
    bundle->options.historyEnabled = false;
    return bundle;
}

void TutorialManager::setFirstMissionData() {
    setMissionRivalsData(firstStory().campaign, firstStory().act, firstStory().firstMission);
}

void TutorialManager::setSecondMissionData() {
    setMissionRivalsData(firstStory().campaign, firstStory().act, firstStory().secondMission);
}

void TutorialManager::setMissionRivalsData(const std::string& campaignId, const std::string& actId,
                                           const std::string& chapterId) {
    const auto chapter = std::dynamic_pointer_cast<ChapterTemplate>(
        templates().getCampaignChapterById(campaignId, actId, chapterId));
    // An unknown mission leaves the global model untouched, so the battle selected before stays
    // whole instead of being half replaced.
    if (!chapter) return;
    selectAct(campaignId, actId);
    globalModel().setExtraParams(selectionOf(*chapter));
    globalModel().setExtraParam(GlobalConstants::GP_ID_RIVALS, toValue(makeRivals(*chapter, 0)));
}

bool TutorialManager::isSecondMissionSelected() {
    return globalModel().selectedBattle().chapter == firstStory().secondMission;
}

bool TutorialManager::firstMissionPlayed() {
    return hasWon(firstStory().firstMission);
}

bool TutorialManager::firstDiplomacyMissionPlayed() {
    return hasWon(firstStory().firstDiplomacyMission);
}

bool TutorialManager::isEndedSynchronousTutorial() const {
    // Without the tutorial nothing may be held back, whatever the player has won.
    if (!enabled) return true;
    // firstStory() falls back to "zor" when no side is chosen, so a win alone wouldn't prove that
    // the player's own story has come this far.
    return contains(GlobalConstants::GENERATION_TYPES, clientData().seletedGenerationOnStart) &&
           hasWon(firstStory().secondMission);
}

bool TutorialManager::isStardockStepDue() const {
    // Without a pending ship the step has no subject. prepareNextStage() then passes it by
    // although its group is still open.
    return enabled && !isEndedSynchronousTutorial() && !isTutorialFinished(Keys::GROUP_03_STARDOCK) &&
           !clientData().getPendingShipsUnlocked().empty();
}

bool TutorialManager::isEndedModifierGemsTutorial() const {
    return std::ranges::all_of(MODIFIER_GEM_HINTS,
                               [this](const char* hint) { return isTutorialFinished(hint); });
}

void TutorialManager::markTutorialAsFinished(const std::string& tutorialKey) {
    // Has to come before the key is marked. Afterwards the test would fail and the end would never
    // be reported; this way a repeated call doesn't report it twice.
    if (tutorialKey == Keys::TUTORIAL_08_01_MISSION && !isTutorialFinished(tutorialKey))
        statsManager().dispatchEvent(StatsEvent::TUTORIAL_END);
    KXGETutorialManager::markTutorialAsFinished(tutorialKey);
    const std::string_view group = Keys::groupKey(tutorialKey);
    // Asked after the key itself is marked, so that it counts. A group of two steps closes with
    // the second one, in whichever order they were finished. A key without a group closes nothing.
    const bool isGroupFinished =
        !group.empty() && std::ranges::all_of(Keys::keysOfGruop(group),
                                              [this](const char* key) { return isTutorialFinished(key); });
    if (isGroupFinished) KXGETutorialManager::markTutorialAsFinished(std::string(group));
}

void TutorialManager::unmarkGroup(std::string_view groupKey) {
    for (const char* key : Keys::keysOfGruop(groupKey))
        unmarkTutorial(key);
    unmarkTutorial(std::string(groupKey)); // or its first step isn't shown again
}

/*
 * Runs the screen after a won battle, from loading its rewards to the next section. The battle's
 * mode and event go into the model first, as the save game step picks the rewards by mode. collect
 * then has consumeRewards redeem them through the game manager; after the refresh, countWin
 * updates the achievements and showDailyReward leads, with or without a popup, to loadNextSection.
 * The flags _isEndReported and _isWinCounted keep a repeated collect from counting twice.
 */
#include "game/screens/rewards/RewardsGameController.h"

#include "engine/models/KXGEModelLoader.h"
#include "engine/models/achievements/KXGEAchievementsManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/AchievementsKeys.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/ApplicationRateManager.h"

using namespace GlobalConstants;

namespace {

/// What the back end grants for a battle of each mode.
const std::map<int, const char*> REWARD_TYPES{{GAME_MODE_CAMPAIGN, KXGERewardsVO::CAMPAIGN_TYPE},
                                              {GAME_MODE_VS, KXGERewardsVO::EVENT_PVP_TYPE},
                                              {GAME_MODE_EVENT, KXGERewardsVO::EVENT_TYPE}};

}

RewardsGameController::RewardsGameController() {
    hasHeader = false;
    hasBackBtn = false;
    tag = Constants::TAG_FIGHT_SCREEN;
}

void RewardsGameController::initializeViewEvents() {
    Screen::initializeViewEvents();
    view()->addEventListener(RewardsGameView::EVENT_ON_ENTER_ANIMATION_COMPLETED, this,
                             &RewardsGameController::onEnterAnimationCompleted);
    view()->addEventListener(RewardsGameView::EVENTS_COLLECT_REWARDS, this, &RewardsGameController::collect);
}

void RewardsGameController::initModelWithGlobalParams() {
    Screen::initModelWithGlobalParams();
    const SelectedBattle battle = globalModel().selectedBattle();
    model()->gameMode = battle.mode;
    model()->eventId = battle.event;
    if (model()->gameMode == GAME_MODE_CAMPAIGN) model()->idCampaignSelected = battle.campaign;
    if (model()->gameMode != GAME_MODE_VS) return;
    // The static cast isn't checked at run time, so the template with this id has to be an
    // EventPVPTemplate.
    model()->eventPVP =
        std::static_pointer_cast<EventPVPTemplate>(templates().getEventPVPTemplateById(model()->eventId));
    model()->eventProgress = saveGame().getEventProgressById(model()->eventId);
    if (!model()->eventPVP || !model()->eventProgress)
        throw Error("The player has no part in the event " + model()->eventId);
}

void RewardsGameController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    model()->rivalName = (*extraParams)[EXTRA_PARAM_RIVAL_NAME].text();
    _gameModel = (*extraParams)[EXTRA_PARAM_GAME_MODEL].object<GameModel>();
}

void RewardsGameController::initModelWithSavegame(KXGESaveGameVO& saveGame) {
    Screen::initModelWithSavegame(saveGame);
    // A mode without an entry in REWARD_TYPES leaves the rewards as they are.
    if (const auto type = REWARD_TYPES.find(model()->gameMode); type != REWARD_TYPES.end())
        model()->rewards = saveGame.getRewardsByType(type->second);
    std::ranges::reverse(model()->rewards); // the newest is this battle's
    model()->collectStorageAssetsPaths();
}

void RewardsGameController::collect() {
    ask({.rule = [this](auto done, auto failed) { consumeRewards(done, failed); },
         .onRefreshed =
             [this] {
                 countWin();
                 showDailyReward();
             }});
}

void RewardsGameController::consumeRewards(const Callback<>& done, const Callback<std::string>& failed) {
    gameManager().consumeRewards(
        model()->pendingIds(saveGame()),
        guard(this,
              [this, done, failed] {
                  onCollected();
                  // If collecting runs again, say after loadDynamicTemplates has failed, the
                  // exchange returns true, so endGame is reported on the first pass alone.
                  if (!std::exchange(_isEndReported, true))
                      statsManager().endGame(_gameModel ? _gameModel->record : nullptr);
                  // Other modes are done here; a versus battle waits for the dynamic templates,
                  // and their failure is passed on with an empty message.
                  if (model()->gameMode != GAME_MODE_VS) return done();
                  getModel<KXGEModelLoader>()->loadDynamicTemplates(done, [failed] { failed({}); });
              }),
        failed, StatsManager::REASON_WIN);
}

void RewardsGameController::countWin() {
    if (std::exchange(_isWinCounted, true)) return;
    const auto achievements = findModel<KXGEAchievementsManager>();
    // The achievements are optional here: without their manager the win is still marked as
    // counted.
    if (!achievements) return;
    achievements->increaseAchievementWithPrefix(AchievementsKeys::WIN_MATCH_PREFIX);
    if (model()->gameMode == GAME_MODE_CAMPAIGN)
        achievements->checkCampaignAchievements(model()->idCampaignSelected);
}

// An unfinished tutorial skips both the popup and the rating dialog, no waiting daily reward
// brings the rating check, and a waiting one brings the popup. In the last case the next section
// loads from the first callback, once the popup is removed; the second shows an error and stays on
// this screen.
void RewardsGameController::showDailyReward() {
    const bool isWaiting = !saveGame().getRewardsByType(KXGERewardsVO::DAILY_TYPE).empty();
    if (!getModel<TutorialManager>()->isEndedSynchronousTutorial()) return loadNextSection();
    if (!isWaiting) {
        if (const auto rating = findModel<ApplicationRateManager>()) rating->checkForShowRateAppDialog();
        return loadNextSection();
    }
    checkInternetConnection(guard(this, [this] {
        view()->showDailyRewardsPopup(guard(this,
                                            [this] {
                                                view()->removeDailyRewardsPopup();
                                                loadNextSection();
                                            }),
                                      guard(this, [this] { view()->showError(); }));
    }));
}

// A versus battle goes back by the tag that the constructor also gives this screen; other modes
// move on to the scene for a win, which is kept out of the history.
void RewardsGameController::loadNextSection() {
    if (model()->gameMode == GAME_MODE_VS) {
        getModel<ScreenManager>()->back(Constants::TAG_FIGHT_SCREEN);
        return;
    }
    const auto next = make<ScreenBundleMVC>(ScreensIds::SCENES,
                                            Table{{EXTRA_PARAM_SCENE_RESULT_TYPE, KXGESceneTemplate::WIN}});
    next->options.historyEnabled = false;
    next->options.showLoading = false;
    showScreen(next);
}

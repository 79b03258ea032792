/*
 * Turns progress in the save game into unlock and step calls on the game services. A key is first
 * looked up among the game variables, then the platform's own record is fetched by the id for this
 * platform, and without that record no call is made. Campaign checks derive their keys from the
 * order of the acts, while incremental achievements run on a counter in the save game.
 */
#include "engine/models/achievements/KXGEAchievementsManager.h"

#include "engine/models/KXGEGameServicesManager.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"

namespace {

constexpr int COMPLETE = 100; // percent

/// None when the game variables have no achievement of that kind under the key.
template <class Achievement>
std::shared_ptr<Achievement> findAchievement(std::string_view key) {
    return std::dynamic_pointer_cast<Achievement>(getModel<KXGEGlobalModel>()->achievements[key]);
}

/// The platform's own record of an achievement, or of one step of it.
template <class Ids>
std::optional<KXGEPlatformAchievement> findOnPlatform(const Ids& ids) {
    // Ids needs just the members ios and android, so a standard achievement and a step both fit
    // without a common base.
    const auto services = getModel<KXGEGameServicesManager>();
    return services->getAchievement(services->gameCenterSupported() ? ids.ios : ids.android);
}

std::optional<KXGEPlatformAchievement> findByKey(std::string_view achievementKey) {
    const auto achievement = findAchievement<KXGEAchievementStandard>(achievementKey);
    return achievement ? findOnPlatform(*achievement) : std::nullopt;
}

}

bool KXGEAchievementsManager::isUnlocked(std::string_view achievementKey) {
    const auto record = findByKey(achievementKey);
    return record && record->isUnlocked();
}

void KXGEAchievementsManager::unlockAchievement(const std::string& achievementKey) {
    const auto record = findByKey(achievementKey);
    if (record && !record->isUnlocked()) getModel<KXGEGameServicesManager>()->unlockAchievement(record->id);
}

void KXGEAchievementsManager::checkCampaignAchievements(const std::string& campaignId) {
    const auto campaign = getModel<KXGETemplatesModel>()->getCampaignById(campaignId);
    const auto saveGame = getModel<KXGESavegameModel>()->currentSaveGame;
    if (!campaign || !saveGame) return;
    // True when the achievement is reached now or was unlocked earlier, so a save game with less
    // progress can still go on to the later acts.
    const auto passes = [this](const std::string& key, bool isReached) {
        if (isReached) unlockAchievement(key);
        return isReached || isUnlocked(key);
    };
    bool isFull = true;
    for (const auto& act : campaign->acts) {
        const auto progress = saveGame->getActProgressbyId("main", act->id);
        // An act of order 2 gives "finish_act_2" and, for its chapters' full completion,
        // "finish_act_2_full".
        const std::string key = "finish_act_" + std::to_string(act->order);
        const bool isFinished = progress && progress->chapters.size() == act->chapters.size();
        // An act that doesn't pass ends the check, so later acts and the campaign's achievement
        // wait for it.
        if (!passes(key, isFinished)) return;
        // With &= the call runs even when isFull is already false; && would skip the "_full"
        // unlock of later acts. isFinished comes first because progress may be null.
        isFull &= passes(key + "_full",
                         isFinished && std::ranges::all_of(progress->chapters, [](const auto& chapter) {
                             return chapter->numCompleted >= chapter->chapter->numRewards();
                         }));
    }
    if (isFull) unlockAchievement("finish_campaign");
}

void KXGEAchievementsManager::increaseAchievementWithPrefix(const std::string& prefix) {
    const auto savegames = getModel<KXGESavegameModel>();
    if (!savegames->currentSaveGame) return;
    auto& counters = savegames->currentSaveGame->clientData->achievements;
    int count = counters[prefix] + 1;
    counters.set(prefix, count);

    const auto achievement = findAchievement<KXGEAchievementIncremental>(prefix);
    if (!achievement) return;
    const auto services = getModel<KXGEGameServicesManager>();
    const bool takesPercentage = services->gameCenterSupported();
    for (const auto& step : achievement->children) {
        const auto record = findOnPlatform(*step);
        // The test of numSteps also keeps the division below from a zero divisor.
        if (!record || step->numSteps <= 0) continue;
        // The player may have come further on another device.
        if (!takesPercentage && record->currentSteps > count) count = record->currentSteps + 1;
        if (record->isUnlocked()) continue;
        if (count >= step->numSteps) services->unlockAchievement(record->id);
        // Game Center gets a percentage: 3 of 8 steps give 3 * 100 / 8 = 37, and a count beyond
        // numSteps stays at 100. Otherwise the count itself is sent.
        services->setStepsAchievement(
            record->id, takesPercentage ? std::min(COMPLETE, count * COMPLETE / step->numSteps) : count);
    }
    savegames->updateSavegame({}, {}, false);
}

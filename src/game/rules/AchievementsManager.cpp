/*
 * Walks a campaign's acts, unlocks what the save game shows as earned and derives the campaign's
 * own two achievements from those of its acts.
 */
#include "game/rules/AchievementsManager.h"

#include "game/catalogue/AchievementsKeys.h"
#include "game/rules/lookups.h"

void AchievementsManager::checkCampaignAchievements(const std::string& campaignId) {
    const auto campaign = templates().getCampaignById(campaignId);
    if (!campaign) return;

    const std::string prefix = lowerCase(campaignId);
    bool allFinished = true, allFull = true;
    for (const auto& act : campaign->acts) {
        const auto progress = saveGame().getActProgressbyId(campaignId, act->id);
        const bool isFinished = progress && progress->chapters.size() == act->chapters.size();
        const bool isFull = progress && progress->getRewardsEarned() == act->getTotalRewards();
        // The right side of &= runs for every act. With && the first act that isn't unlocked yet
        // would keep the later ones from being reported.
        allFinished &= reach(format(AchievementsKeys::FINISH_ACT_PREFIX, prefix, act->order), isFinished);
        allFull &= reach(format(AchievementsKeys::FINISH_ACT_FULL_PREFIX, prefix, act->order), isFull);
    }
    reach(format(AchievementsKeys::FINISH_CAMPAIGN_PREFIX, campaignId), allFinished);
    reach(format(AchievementsKeys::FINISH_CAMPAIGN_FULL_PREFIX, campaignId), allFull);
}

bool AchievementsManager::reach(const std::string& achievementKey, bool isReached) {
    if (isReached) unlockAchievement(achievementKey);
    return isUnlocked(achievementKey);
}

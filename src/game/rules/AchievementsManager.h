#pragma once

#include "engine/models/achievements/KXGEAchievementsManager.h"

/// Also knows the achievements of the campaigns: every act and every campaign finished, and finished with all
/// its rewards.
class AchievementsManager : public KXGEAchievementsManager {
public:
    /// A campaign counts as finished once the platform has told that all its acts are unlocked, which it does
    /// when the achievements are next loaded.
    void checkCampaignAchievements(const std::string& campaignId) override;

private:
    /// False until the platform knows it.
    bool reach(const std::string& achievementKey, bool isReached);
};

#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// Tells the device's game services what the player has reached. The keys are those of the game variables; an
/// achievement that the platform doesn't know, or has unlocked already, is left out.
class KXGEAchievementsManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::ACHIEVEMENTS_MANAGER;

    virtual void unlockAchievement(const std::string& achievementKey);
    /// Counts one step of an incremental achievement. The save game keeps the count, also where no platform
    /// does.
    virtual void increaseAchievementWithPrefix(const std::string& prefix);
    /// Unlocks what the player's progress has earned in a game with the one campaign "main". Games with more
    /// have achievements of their own.
    virtual void checkCampaignAchievements(const std::string& campaignId);

protected:
    /// As the platform last told.
    static bool isUnlocked(std::string_view achievementKey);
};

#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// Tells the device's game services what the player has reached. The keys are those of the game variables.
class KXGEAchievementsManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::ACHIEVEMENTS_MANAGER;

    virtual void unlockAchievement(const std::string& achievementKey) = 0;
    /// Counts one step of an incremental achievement.
    virtual void increaseAchievementWithPrefix(const std::string& prefix) = 0;
};

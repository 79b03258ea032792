/*
 * Describes two kinds of achievement: one unlocked at a single stroke and one climbed in steps,
 * where the platform ids stand on the steps and not on the achievement itself.
 */
#pragma once

#include "platform/core/Core.h"

/// Something that the platforms' game services reward.
struct KXGEAchievement : Object {
    static constexpr const char* STANDARD_TYPE = "standard";
    static constexpr const char* INCREMENTAL_TYPE = "incremental";

    explicit KXGEAchievement(std::string achievementType) : type(std::move(achievementType)) {}

    std::string type;
};
using KXGEAchievementPtr = std::shared_ptr<KXGEAchievement>;

struct KXGEAchievementStandard : KXGEAchievement {
    KXGEAchievementStandard() : KXGEAchievement(STANDARD_TYPE) {}

    std::string name;
    // The id used where Game Center is supported; otherwise the android one is taken.
    std::string ios;
    std::string android;
};

/// One step of an incremental achievement, reached after so many times.
struct KXGEAchievementChild : Object {
    // Zero or less makes the manager skip this step.
    int numSteps = 0;
    std::string ios;
    std::string android;
};

struct KXGEAchievementIncremental : KXGEAchievement {
    KXGEAchievementIncremental() : KXGEAchievement(INCREMENTAL_TYPE) {}

    std::string prefix;
    std::vector<std::shared_ptr<KXGEAchievementChild>> children;
};

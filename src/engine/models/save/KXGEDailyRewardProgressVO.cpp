/*
 * Finds a day's reward in the history; null when none matches.
 */
#include "engine/models/save/KXGEDailyRewardProgressVO.h"

KXGERewardsVOPtr KXGEDailyRewardProgressVO::getRewardByDay(int day) const {
    return findBy(
        history, [](const auto& reward) { return reward->info.rewardDay; }, day);
}

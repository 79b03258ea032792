#pragma once

#include "engine/models/save/KXGERewardsVO.h"

struct KXGEDailyRewardProgressVO : Object {
    int lastReward = 0;  // the day of the last one taken
    double lastDate = 0; // the midnight of that date where the device is
    std::vector<KXGERewardsVOPtr> history;

    KXGERewardsVOPtr getRewardByDay(int day) const;
};
using KXGEDailyRewardProgressVOPtr = std::shared_ptr<KXGEDailyRewardProgressVO>;

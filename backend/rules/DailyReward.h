#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The first counted win of a day earns the next reward of the schedule; a day left out starts it anew.
void promiseDailyReward(World& world, SaveGame& game, const Params& params);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// Kits, weapons and packets that the player holds.
Json consumeItem(World& world, SaveGame& game, const Params& params);
Json refillItem(World& world, SaveGame& game, const Params& params);
Json consumePacket(World& world, SaveGame& game, const Params& params);

}

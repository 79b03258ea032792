#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// Kits, weapons and packets that the player holds.
void consumeItem(World& world, SaveGame& game, const Params& params);
void refillItem(World& world, SaveGame& game, const Params& params);
void consumePacket(World& world, SaveGame& game, const Params& params);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// Kits, weapons and packets that the player holds.
std::string consumeItem(World& world, SaveGame& game, const Params& params);
std::string refillItem(World& world, SaveGame& game, const Params& params);
std::string consumePacket(World& world, SaveGame& game, const Params& params);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The save game as a whole, and the rewards that wait in it.
std::string createSavegame(World& world, std::int64_t account, const Params& params);
std::string getSavegame(World& world, SaveGame& game, const Params& params);
std::string saveSavegame(World& world, SaveGame& game, const Params& params);
void consumeRewards(World& world, SaveGame& game, const Params& params);

// The account's document, or an empty text before there is one.
std::string findDocument(World& world, std::int64_t account);

}

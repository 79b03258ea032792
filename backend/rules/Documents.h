#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The save game as a whole, and the rewards that wait in it.
Json createSavegame(World& world, std::int64_t account, const Params& params);
Json getSavegame(World& world, SaveGame& game, const Params& params);
Json saveSavegame(World& world, SaveGame& game, const Params& params);
Json consumeRewards(World& world, SaveGame& game, const Params& params);

// The account's document, or null before there is one.
Json findDocument(World& world, std::int64_t account);

}

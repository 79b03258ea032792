#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The units themselves stand in the client data: here they are only paid for.
std::string levelUpHero(World& world, SaveGame& game, const Params& params);
std::string upgradeHero(World& world, SaveGame& game, const Params& params);
std::string sellHero(World& world, SaveGame& game, const Params& params);
std::string sellHeroes(World& world, SaveGame& game, const Params& params);

}

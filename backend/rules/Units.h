#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The units themselves stand in the client data: here they are only paid for.
Json levelUpHero(World& world, SaveGame& game, const Params& params);
Json upgradeHero(World& world, SaveGame& game, const Params& params);
Json sellHero(World& world, SaveGame& game, const Params& params);
Json sellHeroes(World& world, SaveGame& game, const Params& params);

}

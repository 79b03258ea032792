#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// The units themselves stand in the client data: here they are only paid for.
void levelUpHero(World& world, SaveGame& game, const Params& params);
void upgradeHero(World& world, SaveGame& game, const Params& params);
void sellHero(World& world, SaveGame& game, const Params& params);
void sellHeroes(World& world, SaveGame& game, const Params& params);

// Has the game bring units that the player has won: as "cards", or as "units" while there is room. Cards
// expire, so they carry the player's own date.
void bringUnits(World& world, SaveGame& game, const Params& params, const std::string& source,
                const char* kind, Json units);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// What the store sells, for the game's currencies and for money.
void purchase(World& world, SaveGame& game, const Params& params);
void purchaseInApp(World& world, SaveGame& game, const Params& params);

}

#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// What the store sells, for the game's currencies and for money.
std::string purchase(World& world, SaveGame& game, const Params& params);
std::string purchaseInApp(World& world, SaveGame& game, const Params& params);

}

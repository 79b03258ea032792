#pragma once

#include "backend/Params.h"
#include "backend/SaveGame.h"

namespace backend {

// A battle that the client has fought, of the campaign or of a versus event.
void resolveGame(World& world, SaveGame& game, const Params& params);

}

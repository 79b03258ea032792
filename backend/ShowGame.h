#pragma once

#include "backend/World.h"

namespace backend {

// Gives the account a game that has come a long way, to try every screen without playing up to it.
// Times in its file are written as "@HOURS" from now.
void createShowGame(World& world, std::int64_t account);

}

#pragma once

#include "backend/SaveGame.h"

namespace backend {

// A rival for this player: the units of another player, brought to about the same level.
// Never the one whose save game is named.
Json chooseRival(World& world, const SaveGame& game, const Event& event, const std::string& exceptSavegame);

}

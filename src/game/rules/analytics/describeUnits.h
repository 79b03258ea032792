#pragma once

#include "game/rules/GameRecord.h"

/// The player's units of a battle in the form that analytics count: "solvanteer-1_110_5_50_33" has its first
/// two powers on level 1, is on level 5, and has half its hull and a third of its shield left.
std::string describeUnits(const GameRecord& game);

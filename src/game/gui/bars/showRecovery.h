#pragma once

#include "game/gui/bars/BarHealComponent.h"
#include "game/gui/buttons/HealButton.h"

/// Shows the health that a unit of the player's has by now, and whether the button is needed. Gives the time
/// until the unit is well, which the clock counts down from here on.
std::string showRecovery(const KXGEHeroVO& unit, BarHealComponent& bar, HealButton& button);

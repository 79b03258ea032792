#pragma once

#include <string>

/// "2.50" as the player's language writes it, with a comma in many.
std::string localNumber(std::string number);
/// "25%", in some languages with a no-break space.
std::string localPercent(double number);

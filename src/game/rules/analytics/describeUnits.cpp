/*
 * Writes the units as one text: describeUnit() joins the parts of each with "_", and
 * describeUnits() joins the units with ":".
 */
#include "game/rules/analytics/describeUnits.h"

#include "game/rules/vos/ShipVO.h"

namespace {

// Rounds to whole percents, so 1 of 3 gives "33"; a maximum of 0 gives "0" instead of a division
// by zero.
std::string percentOf(int points, int most) {
    return toText(most > 0 ? roundHalfUp(100.0 * points / most) : 0);
}

std::string describeUnit(const KXGEHeroVOPtr& unit) {
    constexpr std::size_t POWERS = 3;
    std::string levels;
    // Powers that a unit lacks count as level 0, which keeps three places.
    for (std::size_t i = 0; i < POWERS; ++i)
        levels += std::to_string(i < unit->powers.size() ? unit->powers[i]->level : 0);
    std::string text = join({unit->templateID(), levels, std::to_string(unit->currentLevel()),
                             percentOf(unit->currentHP(), unit->maxHP())},
                            "_");
    if (const auto ship = std::dynamic_pointer_cast<ShipVO>(unit))
        text += "_" + percentOf(ship->currentShield(), ship->maxShield());
    return text;
}

}

std::string describeUnits(const GameRecord& game) {
    return join(mapped(game.userHeroes, describeUnit), ":");
}

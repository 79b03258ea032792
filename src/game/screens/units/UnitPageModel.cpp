/*
 * Allows a level-up if the unit can rise and the coins at least equal its price.
 */
#include "game/screens/units/UnitPageModel.h"

#include "game/rules/lookups.h"

bool UnitPageModel::canHeroLevelUp() const {
    return unit->canLevelUp() && unit->pxForNextLevel() <= saveGame().basicCoins;
}

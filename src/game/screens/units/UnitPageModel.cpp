#include "game/screens/units/UnitPageModel.h"

#include "game/rules/lookups.h"

double UnitPageModel::itemsHealHero() const {
    return std::max(0, saveGame().getItemAmount(roster().names.kit));
}

bool UnitPageModel::canHeroLevelUp() const {
    return unit->canLevelUp() && unit->pxForNextLevel() <= saveGame().basicCoins;
}

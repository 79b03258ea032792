#include "game/battle/AttackVO.h"

#include "game/rules/vos/ShipVO.h"

void AttackVO::hit(ShipVO& ship) {
    const int shield = std::max(ship.currentShield(), 0), stopped = std::min(shield, damage);
    shieldVariation = -stopped;
    hpVariation = stopped - damage;
    ship.setCurrentShield(shield - stopped);
    ship.setCurrentHP(ship.currentHP() + hpVariation);
}

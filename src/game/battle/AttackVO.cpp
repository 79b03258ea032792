/*
 * Splits an attack's damage between shield and hull, and adds one attack's effects to another's.
 */
#include "game/battle/AttackVO.h"

#include "game/rules/vos/ShipVO.h"

void AttackVO::hit(ShipVO& ship) {
    // With damage 50 and a shield of 30, 30 are stopped and the hull loses 20.
    const int stopped = std::clamp(ship.currentShield(), 0, damage);
    shieldVariation = -stopped;
    hpVariation = stopped - damage;
    ship.setCurrentShield(ship.currentShield() - stopped);
    ship.setCurrentHP(ship.currentHP() + hpVariation);
}

void AttackVO::add(const AttackVO& other) {
    damage += other.damage;
    hpVariation += other.hpVariation;
    shieldVariation += other.shieldVariation;
    heroEffectApplied->hpVariation += other.hpVariation;
    heroEffectApplied->shieldVariation += other.shieldVariation;
}

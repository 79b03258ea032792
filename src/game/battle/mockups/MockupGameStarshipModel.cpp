/*
 * Gives the plain battle its shields: hits are shared out by AttackVO::hit, and regeneration goes
 * to the side not in turn.
 */
#include "game/battle/mockups/MockupGameStarshipModel.h"

#include "game/rules/vos/ShipVO.h"

void MockupGameStarshipModel::incrementShieldNextTurn() const {
    // The cast relies on both sides holding nothing but ships.
    auto& ship = static_cast<ShipVO&>(*game()->getHeroesByTurn(1 - turn()).front());
    ship.setCurrentShield(ship.currentShield() + ship.resgerationShield());
}

void MockupGameStarshipModel::resolveParamsAttack(AttackVO& attack, KXGEHeroVO& deffendingHero) const {
    attack.hit(static_cast<ShipVO&>(deffendingHero));
}

#include "game/battle/mockups/MockupGameStarshipModel.h"

#include "game/rules/vos/ShipVO.h"

void MockupGameStarshipModel::incrementShieldNextTurn() const {
    auto& ship = static_cast<ShipVO&>(*game()->getHeroesByTurn(1 - turn()).front());
    ship.setCurrentShield(ship.currentShield() + ship.resgerationShield());
}

void MockupGameStarshipModel::resolveParamsAttack(AttackVO& attack, KXGEHeroVO& deffendingHero) const {
    auto& ship = static_cast<ShipVO&>(deffendingHero);
    const int stopped = std::clamp(ship.currentShield(), 0, attack.damage);
    attack.shieldVariation = -stopped;
    attack.hpVariation = stopped - attack.damage;
    ship.setCurrentShield(ship.currentShield() - stopped);
    ship.setCurrentHP(ship.currentHP() + attack.hpVariation);
}

#pragma once

#include "game/battle/GameModel.h"
#include "game/battle/starship/EngineAIStarship.h"
#include "game/rules/vos/ShipVO.h"

/// One ship against another. Shots hit the shield before the hull, shield gems fill the own shield up again,
/// and the other gems only bring energy.
class StarshipGameModel : public GameModel {
public:
    StarshipGameModel();

    ShipVOPtr getShip(int player) const {
        return std::static_pointer_cast<ShipVO>(game()->getHeroesByTurn(player).front());
    }

    void adjustEngineAI() override;

protected:
    void resolveParamsAttack(const KXMatch& match, AttackVO& attack, const KXGEHeroVOPtr& attackingHero,
                             const KXGEHeroVOPtr& deffendingHero) override;
    /// Those of one kind and attacker.
    bool isSameGroup(const AttackVO& attack, const AttackVO& other) const override;
    void applyLifeModifier(int player, int amount) override;

private:
    static std::shared_ptr<EngineAIStarship> engineAIStarship();
};

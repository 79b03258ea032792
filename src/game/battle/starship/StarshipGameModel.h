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

    /// One for each kind of attack and attacker, with all that they have done.
    std::vector<AttackVOPtr> getGroupedAttacksInTurn() const override;
    void adjustEngineAI() override;

protected:
    void resolveParamsAttack(const KXMatch& match, AttackVO& attack, const KXGEHeroVOPtr& attackingHero,
                             const KXGEHeroVOPtr& deffendingHero) override;
    void applyLifeModifier(int player, int amount) override;

private:
    static std::shared_ptr<EngineAIStarship> engineAIStarship();
};

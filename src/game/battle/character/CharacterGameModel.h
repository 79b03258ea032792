#pragma once

#include "game/battle/GameModel.h"

/// Teams of up to three heroes. Who strikes first for the player stands in front until another one does.
class CharacterGameModel : public GameModel {
public:
    CharacterGameModel();

    /// The gems with which each of the player's heroes attacks for its side, the strongest first.
    Dictionary<std::vector<std::string>> damageGems;
    void recalculateHeroDamageGems();

    void evaluateChangeTurn(const Gems& gems) override;
    /// That of the strongest hero.
    HeroPowerDAOPtr evaluateRivalPowers() const override;

protected:
    void resolveAttack(const KXMatch& match) override;
    void resolveParamsAttack(const KXMatch& match, AttackVO& attack, const KXGEHeroVOPtr& attackingHero,
                             const KXGEHeroVOPtr& deffendingHero) override;
    /// Those of one attacker on one defender.
    bool isSameGroup(const AttackVO& attack, const AttackVO& other) const override;

private:
    bool _hasAttackedInTurn = false;
};

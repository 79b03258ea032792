#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "kxengine/KXTurn.h"

/// One battle: the units of both sides in team order, and each side's energy and damage by gem.
class KXGEGameVO : public Object {
public:
    std::vector<KXGEHeroVOPtr> userHeroes;
    std::vector<KXGEHeroVOPtr> rivalHeroes;
    Dictionary<int> userEnergy; // never below 0
    Dictionary<int> rivalEnergy;
    Dictionary<double> userGemsDamage;
    Dictionary<double> rivalGemsDamage;

    /// Every unit back to full health.
    void reset();
    void addEnergy(bool user, const std::string& gemId, int quantity);
    void resetEnergy(bool user, const std::string& gemId);

    /// Turns and sides have the same numbers.
    const std::vector<KXGEHeroVOPtr>& getHeroesByTurn(int turn) const {
        return turn == KXPlayer::USER ? userHeroes : rivalHeroes;
    }
    const Dictionary<int>& getEnergyByTurn(int turn) const {
        return turn == KXPlayer::USER ? userEnergy : rivalEnergy;
    }
    KXGEHeroVOPtr getUserHeroById(std::string_view heroId) const {
        return findBy(userHeroes, &KXGEHeroVO::id, heroId);
    }
    KXGEHeroVOPtr getRivalHeroById(std::string_view heroId) const {
        return findBy(rivalHeroes, &KXGEHeroVO::id, heroId);
    }
    /// Both sides may have a unit of one id; the player's comes first.
    KXGEHeroVOPtr getHeroById(std::string_view heroId) const;
    bool isHeroRival(const KXGEHeroVOPtr& hero) const { return contains(rivalHeroes, hero); }
};
using KXGEGameVOPtr = std::shared_ptr<KXGEGameVO>;

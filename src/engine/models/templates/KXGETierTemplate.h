#pragma once

#include "engine/models/vos/KXGECoinValueVO.h"
#include "platform/core/Core.h"

#include <map>

/// One form of a unit. Evolving leads to the next.
struct KXGETierEvolutionTemplate : Object {
    int maxLevel = 0;
    int maxPowerLevel = 0;
    KXGECoinValueVO upgradeCost; // of evolving into this form
};
using KXGETierEvolutionTemplatePtr = std::shared_ptr<KXGETierEvolutionTemplate>;

/// A class of rarity: how its units level, evolve and sell.
class KXGETierTemplate : public Object {
public:
    std::string id;
    int tier = 0; // the number of stars
    int initialLevel = 0;
    int levelLimit = 0;
    double xpDelta = 0;
    std::vector<KXGETierEvolutionTemplatePtr> evolutions;
    KXGECoinValueVO baseSellingValue; // at the initial level

    void setCostPerLevel(int level, int cost) { _costPerLevel[level] = cost; }
    int getCostPerLevel(int level) const;

    /// The experience at which a level starts.
    int getAcumulatedCostPerLevel(int level) const;
    int levelForTotalXP(int xp) const;
    /// The evolutions count from 1, and each ends at its own highest level.
    int levelForTotalXPAndEvolution(int xp, int numEvolutions) const;
    /// None for a number that the tier doesn't have.
    KXGETierEvolutionTemplatePtr getEvolution(int numEvolution) const;

private:
    std::map<int, int> _costPerLevel;
};
using KXGETierTemplatePtr = std::shared_ptr<KXGETierTemplate>;

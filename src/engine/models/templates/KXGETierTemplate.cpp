/*
 * Holds the experience arithmetic of a tier. Adding up the costs per level gives the experience at
 * which a level starts, and walking the same sums upwards finds the level that an experience has
 * reached. The evolution's own highest level then caps that result.
 */
#include "engine/models/templates/KXGETierTemplate.h"

int KXGETierTemplate::getCostPerLevel(int level) const {
    const auto cost = _costPerLevel.find(level);
    return cost == _costPerLevel.end() ? 0 : cost->second;
}

int KXGETierTemplate::getAcumulatedCostPerLevel(int level) const {
    if (level <= initialLevel) return 0;
    int sum = 0;
    for (const auto& [each, cost] : _costPerLevel)
        if (each >= initialLevel && each <= std::min(level, levelLimit)) sum += cost;
    return sum;
}

int KXGETierTemplate::levelForTotalXP(int xp) const {
    int sum = getCostPerLevel(initialLevel);
    // With level 1 first and costs of 0, 100 and 200, an experience of 100 gives level 2, since
    // 300 is the first sum above it.
    for (int level = initialLevel + 1; level <= levelLimit; ++level) {
        sum += getCostPerLevel(level);
        if (sum > xp) return level - 1;
    }
    return levelLimit;
}

int KXGETierTemplate::levelForTotalXPAndEvolution(int xp, int numEvolutions) const {
    const auto evolution = getEvolution(numEvolutions);
    return evolution ? std::min(levelForTotalXP(xp), evolution->maxLevel) : 0;
}

KXGETierEvolutionTemplatePtr KXGETierTemplate::getEvolution(int numEvolution) const {
    if (numEvolution < 1 || numEvolution > static_cast<int>(evolutions.size())) return nullptr;
    return evolutions[static_cast<std::size_t>(numEvolution) - 1];
}

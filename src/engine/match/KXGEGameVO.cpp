/*
 * Keeps the books of one battle: restores the units' health, moves each side's energy, and finds
 * units by id.
 */
#include "engine/match/KXGEGameVO.h"

void KXGEGameVO::reset() {
    for (const auto* side : {&userHeroes, &rivalHeroes})
        for (const auto& hero : *side)
            hero->resetHP();
}

void KXGEGameVO::addEnergy(bool user, const std::string& gemId, int quantity) {
    int& energy = (user ? userEnergy : rivalEnergy).edit(gemId);
    // With 4 in store, a change of -10 leaves 0, not -6.
    energy = std::max(0, energy + quantity);
}

void KXGEGameVO::resetEnergy(bool user, const std::string& gemId) {
    (user ? userEnergy : rivalEnergy).set(gemId, 0);
}

KXGEHeroVOPtr KXGEGameVO::getHeroById(std::string_view heroId) const {
    const auto hero = getUserHeroById(heroId);
    return hero ? hero : getRivalHeroById(heroId);
}

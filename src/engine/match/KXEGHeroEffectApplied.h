#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "platform/core/Copyable.h"

/// What an effect or an attack does to one unit.
struct KXEGHeroEffectApplied : Copyable {
    explicit KXEGHeroEffectApplied(KXGEHeroVOPtr affectedHero, int hp = 0, int shield = 0)
        : hero(std::move(affectedHero)), hpVariation(hp), shieldVariation(shield) {}

    KXGEHeroVOPtr hero;
    int hpVariation; // below 0 for damage
    int shieldVariation;
    int newHPs = 0, newShield = 0; // what is left then: the same power may go on
    int turnsParalized = 0;
    int damageLevelType = 0;         // how hard a hit looks
    Dictionary<int> energyVariation; // of the unit's own energy, by gem
    KXGEHeroBehaviorPtr behavior;

    void clear() {
        hpVariation = shieldVariation = turnsParalized = 0;
        behavior = nullptr;
    }
};
using KXEGHeroEffectAppliedPtr = std::shared_ptr<KXEGHeroEffectApplied>;

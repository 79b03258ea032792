#pragma once

#include "engine/models/vos/KXGEHeroVO.h"

/// The model of a screen on which units can be healed, or ships repaired.
class IRecoverHealModel {
public:
    virtual ~IRecoverHealModel() = default;

    virtual std::vector<KXGEHeroVOPtr> heroesVO() const = 0;
    /// The player's kits for these units.
    virtual double itemsHealHero() const = 0;
};

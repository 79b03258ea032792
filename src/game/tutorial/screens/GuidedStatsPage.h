#pragma once

#include "game/tutorial/screens/GuidedPage.h"

/// A unit's values. Once the unit is hurt, the player learns to heal it.
template <class Plain, class View, int CalledBy>
class GuidedStatsPage : public HintPage<Plain, View, CalledBy> {
protected:
    bool isStepDue() const override {
        constexpr double HURT = 0.85; // of the full health, or less
        const KXGEHeroVO& unit = *this->model()->unit;
        // A level that waits to be spent on a power comes first.
        return unit.currentHP() <= HURT * unit.maxHP() && unit.availablePowerLevels() <= 0;
    }
};

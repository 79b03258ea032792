#pragma once

#include "game/screens/units/BoxStats.h"

/// A hero's portrait, with the damage of the coloured gems beside it.
class BoxCharacterStats : public BoxStats {
public:
    using BoxStats::BoxStats;

protected:
    HeroViewPtr drawCard() override;
    void drawGems() override;
    IHeroViewDataPtr viewData() const override;
    HealLook healLook() const override;
};

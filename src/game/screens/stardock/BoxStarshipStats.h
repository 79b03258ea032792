#pragma once

#include "game/screens/units/BoxStats.h"

/// A ship that turns before its sketch, over its own shield and shots.
class BoxStarshipStats : public BoxStats {
public:
    using BoxStats::BoxStats;

protected:
    HeroViewPtr drawCard() override;
    void drawGems() override;
    IHeroViewDataPtr viewData() const override;
    HealLook healLook() const override;
};

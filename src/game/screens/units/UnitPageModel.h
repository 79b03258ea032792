#pragma once

#include "game/base/detail/BaseDetailModel.h"
#include "game/gui/interfaces/IPowerModel.h"
#include "game/gui/interfaces/IStatsModel.h"

/// What the pages of a detail screen show: a unit of the player's, or one as it would be if the player
/// recruited it.
class UnitPageModel : public ScreenModelMVC, public IStatsModel, public IPowerModel {
public:
    KXGEHeroVOPtr unit;
    bool isPending = false;

    KXGEHeroVOPtr heroVO() const override { return unit; }
    std::vector<KXGEHeroVOPtr> heroesVO() const override { return {unit}; }
    double itemsHealHero() const override { return roster().kits(); }
    bool canHeroLevelUp() const override;

    const KXGERoster& roster() const { return rosterOf(*unit); }
    /// As the player's data have it now; null for one that isn't the player's.
    KXGEHeroVOPtr currentUnit() const { return roster().getUnit(unit->id); }
};
using UnitPageModelPtr = std::shared_ptr<UnitPageModel>;

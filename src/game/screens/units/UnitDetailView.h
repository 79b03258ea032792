#pragma once

#include "game/base/detail/BaseDetailView.h"
#include "game/screens/units/UnitStatsView.h"

/// A detail screen whose first page shows the unit's values.
class UnitDetailView : public BaseDetailView {
public:
    /// On the first page, wherever the player is.
    void playUpgrateAnimation(Callback<> complete) override;

protected:
    BoxStats& stats() const;
};

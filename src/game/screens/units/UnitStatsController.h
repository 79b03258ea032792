/*
 * Once a recovery has succeeded, takes the loading display away and plays the healing in the stats
 * box.
 */
#pragma once

#include "game/screens/units/UnitPageController.h"
#include "game/screens/units/UnitStatsView.h"

/// Levels a unit up and heals it.
class UnitStatsController : public UnitPageController {
protected:
    void onRecoverHealthSuccess(Callback<> complete) override {
        baseView()->removeLoading();
        box().playRecoverHealthAnimation(std::move(complete));
    }

private:
    // Unchecked as well: the view has to be a UnitStatsView.
    BoxStats& box() const { return *static_cast<UnitStatsView&>(*view()).boxDetailStats(); }
};

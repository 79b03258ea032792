/*
 * Reuses the unit stats view for ships, with their own asset paths and a ship's box in place of
 * the general one.
 */
#pragma once

#include "game/screens/stardock/BoxStarshipStats.h"
#include "game/screens/units/UnitStatsView.h"

class StarshipStatsView : public UnitStatsView {
protected:
    Paths getApplicationAssetsPaths() const override {
        return ScreenAssets::getAssetsPathsForStarshipStats();
    }
    std::shared_ptr<BoxStats> createBox(UnitPageModelPtr unit) const override {
        return make<BoxStarshipStats>(unit, commonAssetsManager, assetManager());
    }
};

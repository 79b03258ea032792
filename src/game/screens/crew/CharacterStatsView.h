/*
 * Fits the shared stats view to a hero by naming other assets and making a BoxCharacterStats where
 * the base asks for a box.
 */
#pragma once

#include "game/screens/crew/BoxCharacterStats.h"
#include "game/screens/units/UnitStatsView.h"

class CharacterStatsView : public UnitStatsView {
protected:
    Paths getApplicationAssetsPaths() const override {
        return ScreenAssets::getAssetsPathsForCharacterStats();
    }
    std::shared_ptr<BoxStats> createBox(UnitPageModelPtr unit) const override {
        return make<BoxCharacterStats>(unit, commonAssetsManager, assetManager());
    }
};

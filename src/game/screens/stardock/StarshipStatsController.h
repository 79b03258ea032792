/*
 * Adapts the unit stats screen to ships: it replaces the subtitle and fills the model's list of
 * stored assets with paths made from the template id of the unit shown.
 */
#pragma once

#include "game/screens/stardock/StarshipStatsView.h"
#include "game/screens/units/UnitStatsController.h"

/// A ship's values.
class StarshipStatsController : public Screen<StarshipStatsView, UnitPageModel, UnitStatsController> {
public:
    std::string getSubtitle() const override { return translate("starship_detail_stats"); }

protected:
    void initModelWithExtraParams() override {
        Screen::initModelWithExtraParams();
        const std::string& id = model()->unit->templateID();
        // This assignment replaces whatever the base call left in the list, so the two paths below
        // must be added after it.
        model()->storageAssetsPaths = VXAssetsManager::shipDetailRotationAssetPath(id);
        model()->storageAssetsPaths.push_back(VXAssetsManager::shipGameAssetPath(id));
        model()->storageAssetsPaths.push_back(VXAssetsManager::shipDetailSketchAssetPath(id));
    }
};

/*
 * Reuses the unit skills screen for a ship: the view swaps in the ship's own asset paths, and the
 * controller replaces the subtitle.
 */
#pragma once

#include "game/screens/units/UnitSkillsController.h"

class StarshipFeaturesView : public UnitSkillsView {
protected:
    Paths getApplicationAssetsPaths() const override {
        return ScreenAssets::getAssetsPathsForStarshipFeatures();
    }
};

/// A ship's powers.
class StarshipFeaturesController : public Screen<StarshipFeaturesView, UnitPageModel, UnitSkillsController> {
public:
    std::string getSubtitle() const override { return translate("starship_detail_features"); }
};

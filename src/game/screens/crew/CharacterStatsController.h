/*
 * Fits the shared stats page of units to a hero, with its own subtitle and portrait.
 */
#pragma once

#include "game/screens/crew/CharacterStatsView.h"
#include "game/screens/units/UnitStatsController.h"

/// A hero's values.
class CharacterStatsController : public Screen<CharacterStatsView, UnitPageModel, UnitStatsController> {
public:
    std::string getSubtitle() const override { return translate("character_detail_stats"); }

protected:
    void initModelWithExtraParams() override {
        Screen::initModelWithExtraParams();
        // The unit must be in the model by now, since its template id makes the path.
        model()->storageAssetsPaths = {VXAssetsManager::heroFaceFrontAssetPath(model()->unit->templateID())};
    }
};

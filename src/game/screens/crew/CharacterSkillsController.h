/*
 * Fits the shared skills page of units to a hero: the view names the hero's assets, the controller
 * gives the translated subtitle.
 */
#pragma once

#include "game/screens/units/UnitSkillsController.h"

class CharacterSkillsView : public UnitSkillsView {
protected:
    Paths getApplicationAssetsPaths() const override {
        return ScreenAssets::getAssetsPathsForCharacterSkills();
    }
};

/// A hero's powers.
class CharacterSkillsController : public Screen<CharacterSkillsView, UnitPageModel, UnitSkillsController> {
public:
    std::string getSubtitle() const override { return translate("character_detail_skills"); }
};

#pragma once

#include "game/gui/widgets/BoxDetail.h"
#include "game/gui/widgets/SkillDescriptor.h"
#include "game/screens/units/UnitPageModel.h"

/// The powers of a hero or a ship, one below the other.
class BoxCharacterSkills : public BoxDetail {
public:
    BoxCharacterSkills(UnitPageModelPtr model, SkillDescriptor::AssetManagerPtr assetManager)
        : _model(std::move(model)), _assetManager(std::move(assetManager)) {}

    void drawInitialUI() override;
    void updateUI() override;
    /// Completes at once for a power that isn't here.
    void increaseLevelPowerAnimation(const std::string& powerTemplateID, Callback<> complete);

    /// In the order of the unit's template.
    const std::vector<std::shared_ptr<SkillDescriptor>>& vectorSkills() const { return _vectorSkills; }

private:
    UnitPageModelPtr _model;
    SkillDescriptor::AssetManagerPtr _assetManager;
    std::vector<std::shared_ptr<SkillDescriptor>> _vectorSkills;
};

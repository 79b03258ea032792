/*
 * Holds the box of a unit's powers and passes updates and the animation of a raised power on to
 * it, the latter with a sound.
 */
#pragma once

#include "engine/utils/KXGESoundManager.h"
#include "game/base/navigator/NavigatorItemView.h"
#include "game/catalogue/SoundNames.h"
#include "game/screens/units/BoxCharacterSkills.h"

/// The page with a unit's powers.
class UnitSkillsView : public NavigatorItemView {
public:
    // Needs drawInitialUI() to have run, as the box is null until then.
    void updateUI() override { _boxDetailSkills->updateUI(); }
    void increaseLevelPowerAnimation(const std::string& powerTemplateID, Callback<> complete) {
        KXGESoundManager::playEffect(SoundNames::SFX_INCREASSE_SKILLS);
        _boxDetailSkills->increaseLevelPowerAnimation(powerTemplateID, std::move(complete));
    }

protected:
    void drawInitialUI() override {
        // The cast is unchecked: the model has to be a UnitPageModel.
        _boxDetailSkills =
            make<BoxCharacterSkills>(std::static_pointer_cast<UnitPageModel>(model), assetManager());
        addChild(_boxDetailSkills);
    }

    std::shared_ptr<BoxCharacterSkills> _boxDetailSkills;
};

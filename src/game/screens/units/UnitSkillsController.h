/*
 * Hands the animation of a raised power on to the page's view.
 */
#pragma once

#include "game/screens/units/UnitPageController.h"
#include "game/screens/units/UnitSkillsView.h"

/// Spends a unit's points on its powers.
class UnitSkillsController : public UnitPageController {
protected:
    void onIncreaseLevelPowerAnimation(const std::string& powerTemplateID, Callback<> complete) override {
        // The cast is unchecked, so this controller must be paired with a UnitSkillsView.
        static_cast<UnitSkillsView&>(*view()).increaseLevelPowerAnimation(powerTemplateID,
                                                                          std::move(complete));
    }
};

/*
 * Fits the general roster controller to ships by telling it which roster to use, what to list and
 * where pictures lie.
 */
#pragma once

#include "game/screens/stardock/StardockView.h"
#include "game/screens/units/RosterController.h"

/// The player's ships.
class StardockController : public Screen<StardockView, RosterModel, RosterController> {
protected:
    const KXGERoster& roster() const override { return Rosters::ships(); }
    void fill(RosterModel& model) const override;
    std::string picturePath(const std::string& templateId) const override;
};

/*
 * Ties the shared roster controller to heroes: the overrides say which roster, data and pictures
 * it works with, and play a sound once a card is decided.
 */
#pragma once

#include "game/screens/crew/CrewView.h"
#include "game/screens/units/RosterController.h"

/// The player's heroes.
class CrewController : public Screen<CrewView, RosterModel, RosterController> {
protected:
    const KXGERoster& roster() const override { return Rosters::heroes(); }
    void fill(RosterModel& model) const override;
    std::string picturePath(const std::string& templateId) const override;
    void onCardDecided() override { view()->playAddSound(); } // ships leave without a sound
};

#pragma once

#include "game/screens/fight/FightModel.h"

/// The player's ship for a battle, and the others in the dock.
class FightStarshipModel : public FightModel {
public:
    ShipVOPtr selectedShip() const { return clientData().getSelectedShip(generation); }
    KXGEHeroVOPtr heroSelected() const override { return selectedShip(); }
    /// The highest level first.
    std::vector<ShipVOPtr> ships() const;

protected:
    void init() override;
    bool isStarship() const override { return true; }
};

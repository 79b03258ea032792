#pragma once

#include "game/screens/fight/FightModel.h"

/// The player's ship for a battle, and the others in the dock.
class FightStarshipModel : public FightModel {
public:
    /// Null while none is chosen.
    ShipVOPtr selectedShip() const { return clientData().getSelectedShip(generation); }
    /// The highest level first.
    std::vector<ShipVOPtr> ships() const;

    std::vector<KXGEHeroVOPtr> heroesVO() const override;

protected:
    void init() override;
    bool isStarship() const override { return true; }
};

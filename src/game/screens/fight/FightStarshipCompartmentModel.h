#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/gui/interfaces/ICompartmentModel.h"

/// The ship that was chosen for the battle, with all that may come aboard.
class FightStarshipCompartmentModel : public ScreenModelMVC, public ICompartmentModel {
public:
    void refresh();
    /// Null for none.
    static ShipVOPtr chosenShip();

protected:
    void init() override;
};

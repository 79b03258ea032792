#pragma once

#include "game/rules/vos/ShipVO.h"

/// The model of a screen on which a ship is manned and armed. The screen reads it anew after every save.
class ICompartmentModel {
public:
    virtual ~ICompartmentModel() = default;

    std::string savegameId;
    ShipVOPtr shipVO;
    std::vector<KXGEHeroVOPtr> crewAvailable; // who may go aboard
    std::vector<ItemVOPtr> itemsAvailable;    // the player's weapons for the ship's generation
};

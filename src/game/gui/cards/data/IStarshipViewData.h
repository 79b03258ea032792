#pragma once

#include "game/rules/vos/ShipVO.h"

/// What a ship's card shows besides what all units have.
class IStarshipViewData {
public:
    virtual ~IStarshipViewData() = default;

    virtual std::vector<KXGEHeroVOPtr> currentCrews() const { return {}; }
    virtual Dictionary<ItemVOPtr> currentItems() const { return {}; } // by item id
    int numberOfCrewMembers() const { return static_cast<int>(currentCrews().size()); }
    /// Counts kinds, not pieces.
    int numberOfCurrentItems() const { return static_cast<int>(currentItems().size()); }
};

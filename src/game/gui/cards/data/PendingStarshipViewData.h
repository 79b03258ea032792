/*
 * Gives a ship that waits to be recruited its own picture; crew and items keep the empty defaults,
 * so both counts are 0.
 */
#pragma once

#include "game/gui/cards/data/IStarshipViewData.h"
#include "game/gui/cards/data/PendingHeroViewData.h"
#include "game/rules/vos/PendingShipVO.h"

class PendingStarshipViewData : public PendingHeroViewData, public IStarshipViewData {
public:
    explicit PendingStarshipViewData(PendingShipVOPtr ship) : PendingHeroViewData(std::move(ship)) {}

    /* The unchecked cast holds because the constructor takes nothing but a PendingShipVO. */
    PendingShipVOPtr pendingShip() const { return std::static_pointer_cast<PendingShipVO>(pendingHero()); }

    std::string textureName() const override { return AssetPaths::shipGameName(templateId()); }
};

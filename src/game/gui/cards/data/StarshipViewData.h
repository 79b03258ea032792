/*
 * Shows a ship in being, with crew and items read from it at each call, so the counts follow its
 * changes.
 */
#pragma once

#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/cards/data/IStarshipViewData.h"

class StarshipViewData : public HeroViewData, public IStarshipViewData {
public:
    explicit StarshipViewData(ShipVOPtr ship) : HeroViewData(std::move(ship)) {}

    /* The unchecked cast relies on the constructor's ShipVO; hero is public and must not be given
       another kind of unit. */
    ShipVOPtr ship() const { return std::static_pointer_cast<ShipVO>(hero); }

    std::string textureName() const override { return AssetPaths::shipGameName(templateId()); }
    std::vector<KXGEHeroVOPtr> currentCrews() const override { return ship()->crew; }
    Dictionary<ItemVOPtr> currentItems() const override { return ship()->items; }
};

#pragma once

#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A ship in the dock. Its record: "type" and "ship". Event: "triggered" with the ship.
class SelectStarshipGroupItemRenderer : public CardItemRenderer<StarshipView> {
public:
    explicit SelectStarshipGroupItemRenderer(AssetManagerPtr assetManager)
        : CardItemRenderer(std::move(assetManager), HeroView::TYPE_STARSHIP_SELECTABLE, "ship") {}

protected:
    Value tappedValue() const override { return data()["ship"]; }
};

#pragma once

#include "game/gui/cards/ItemView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A weapon in the player's stock. Its record: "type" and "item". Event: "triggered" with the item, unless it
/// is one for other ships.
class PendingItemCompartmentItemRenderer : public CardItemRenderer<ItemView> {
public:
    PendingItemCompartmentItemRenderer(AssetManagerPtr assetManager, int type)
        : CardItemRenderer(std::move(assetManager), type, "item") {}

    /// Takes one piece away.
    void playOutEffect(Callback<> complete) override;

protected:
    void resetDisplay() override {
        CardItemRenderer::resetDisplay();
        setScaleX(1);
    }
    Value tappedValue() const override {
        return _type == ItemView::TYPE_ITEM_PENDING_COMPARTMENT_LOCKED ? Value() : data()["item"];
    }
};

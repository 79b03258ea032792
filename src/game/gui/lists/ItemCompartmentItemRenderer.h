#pragma once

#include "game/gui/cards/ItemView.h"
#include "game/gui/lists/CardItemRenderer.h"

/// A place for a ship's weapon. Its record: "type" and, when there is a weapon, "item". Events: "triggered"
/// with the record; "event_confirm_remove_item_from_ship", which bubbles, for the card's delete mark.
class ItemCompartmentItemRenderer : public CardItemRenderer<ItemView> {
public:
    ItemCompartmentItemRenderer(AssetManagerPtr assetManager, int type)
        : CardItemRenderer(std::move(assetManager), type, "item") {}

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;

protected:
    void initialize() override;

private:
    void onDelete();
};

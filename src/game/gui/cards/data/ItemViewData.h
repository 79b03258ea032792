/*
 * Turns an item into the names and texts that a card shows, reading the item at the time of the
 * call.
 */
#pragma once

#include "game/catalogue/AssetPaths.h"
#include "game/gui/cards/data/IItemViewData.h"
#include "game/rules/vos/ItemVO.h"

/// So many pieces of an item that the player or a ship has.
class ItemViewData : public IItemViewData {
public:
    explicit ItemViewData(ItemVOPtr item) : _item(std::move(item)) {}

    std::string templateId() const override { return _item->templateID(); }
    std::string textureName() const override { return AssetPaths::itemCompartmentName(templateId()); }
    // The gem's id serves as the texture name just as it is, without AssetPaths.
    std::string textureNameIconDamage() const override { return _item->idGem; }
    int numElements() const override { return _item->numElems; }
    std::string numElementsString() const override { return "x" + toText(numElements()); }
    // The name belongs to the template, so items of one template show the same.
    std::string name() const override { return _item->itemTemplate()->name; }
    std::string damage() const override { return "+" + toText(_item->damagePerItem); }

private:
    ItemVOPtr _item;
};

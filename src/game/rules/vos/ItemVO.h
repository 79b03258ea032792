#pragma once

#include "engine/models/vos/KXGEItemVO.h"

/// What an item does for a ship stands in its template's parameters.
class ItemVO : public KXGEItemVO {
public:
    static constexpr int TYPE_UNDEFINED = 0;
    static constexpr int TYPE_SHIP = 1;

    explicit ItemVO(const KXGEItemTemplatePtr& itemTemplate, int count = 0);

    int typeItem;
    std::string idGem; // the gem that it strengthens
    int damagePerItem;

    int getTotalDamage() const { return damagePerItem * numElems; }
};
using ItemVOPtr = std::shared_ptr<ItemVO>;

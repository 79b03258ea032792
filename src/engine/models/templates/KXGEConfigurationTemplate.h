#pragma once

#include "platform/core/Core.h"

/// How an item grows back with time.
struct KXGERefillItemInfo : Object {
    static constexpr double DEFAULT_REFILL_VALUE = 1;

    std::string itemID;
    int maxRefillAmount = 0;
    double refillTime = 0; // milliseconds for each step
    double refillValue = DEFAULT_REFILL_VALUE;
};
using KXGERefillItemInfoPtr = std::shared_ptr<KXGERefillItemInfo>;

struct KXGEConfigurationTemplate : Object {
    Dictionary<int> initialNumItems; // what a new save game holds
    Dictionary<KXGERefillItemInfoPtr> refillItems;
    Table refreshRival; // the price of another versus rival under "cost"

    int getInitialNumItem(std::string_view itemKey) const { return initialNumItems[itemKey]; }
    KXGERefillItemInfoPtr getRefillItemInfo(std::string_view itemKey) const { return refillItems[itemKey]; }
};
using KXGEConfigurationTemplatePtr = std::shared_ptr<KXGEConfigurationTemplate>;

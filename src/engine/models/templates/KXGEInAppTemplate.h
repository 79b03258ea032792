#pragma once

#include "platform/core/Core.h"

/// A product that the platform's store sells for money.
struct KXGEInAppTemplate : Object {
    std::string id;  // the back end's name for it
    std::string sku; // the store's name for it
    std::string name;
    std::string description;
    std::string coinType;
    int amount = 0; // of that currency, as statistics count it
    int offer = 0;  // the amount shown; the store sorts by it
    double priceAprox = 0;

    // The payment model fills these while the game runs.
    std::string price;
    std::string receipt;
    std::string signature;
};
using KXGEInAppTemplatePtr = std::shared_ptr<KXGEInAppTemplate>;

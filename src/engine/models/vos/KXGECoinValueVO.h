#pragma once

#include <string>

/// A price or a value in one currency.
struct KXGECoinValueVO {
    std::string coinType; // "coins" or "premium"
    int amount = 0;

    bool operator==(const KXGECoinValueVO&) const = default;
};

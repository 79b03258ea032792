#pragma once

#include <string>

/// A price or a value in one currency.
struct KXGECoinValueVO {
    std::string coinType; // "coins": players call them quarzine; or "premium": players call those coins
    int amount = 0;

    bool operator==(const KXGECoinValueVO&) const = default;
};

#pragma once

#include "localization/numbers.h"
#include "platform/core/Core.h"

/// "12.3K", "1.3M", or "1,3M" where the language writes it so; numbers below 10,000 are written in full.
inline std::string abbrNumber(double number) {
    const auto inUnits = [&](double unit) {
        return localNumber(toText(roundHalfUp(number * 10 / unit) / 10));
    };
    if (number >= 1'000'000) return inUnits(1'000'000) + "M";
    return number >= 10'000 ? inUnits(1'000) + "K" : toText(number);
}

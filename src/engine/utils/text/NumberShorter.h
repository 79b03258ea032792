#pragma once

#include <string>

/// Large numbers with few digits and a sign: 45000 becomes "45K". A magnitude without a sign isn't used.
/// The game sets this up and has no use for it so far; screens use abbrNumber().
struct NumberShorter {
    static inline std::string tenSign, hundredSign, thousandSign, tenThousandSign, hundredThousandSign,
        millionSign;
    static inline int decimalsPerAbbr = 1;
    static inline bool isSignLeft = false;
    static inline bool allowLessThanOneUnitAbbr = false; // 100,000 is then 0.1 million

    static std::string shorten(double number);
};

/*
 * Divides a number by the largest magnitude that has a sign and that the number reaches, and joins
 * the rounded result to that sign.
 */
#include "engine/utils/text/NumberShorter.h"

#include "localization/numbers.h"
#include "platform/core/Numbers.h"

#include <cstdio>

std::string NumberShorter::shorten(double number) {
    const struct {
        const std::string& sign;
        double unit, from;
    } magnitudes[] = {
        {millionSign, 1e6, allowLessThanOneUnitAbbr ? 1e5 : 1e6},
        {hundredThousandSign, 1e5, 1e5},
        {tenThousandSign, 1e4, 1e4},
        {thousandSign, 1e3, 1e3},
        {hundredSign, 1e2, 1e2},
        {tenSign, 10, 10},
    };
    for (const auto& magnitude : magnitudes) {
        if (magnitude.sign.empty() || number < magnitude.from) continue;
        char digits[64];
        std::snprintf(digits, sizeof digits, "%.*f", decimalsPerAbbr, number / magnitude.unit);
        const double rounded = core::readNumber(digits);
        // With "K" for thousands and one decimal, 2040 gives "2.0", which is whole and becomes
        // "2K", while 2060 keeps its decimal.
        const std::string text = rounded == std::floor(rounded) ? core::toText(rounded) : localNumber(digits);
        return isSignLeft ? magnitude.sign + text : text + magnitude.sign;
    }
    // Negative numbers end here too, being below every threshold.
    return core::toText(number);
}

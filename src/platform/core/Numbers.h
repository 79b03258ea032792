#pragma once

#include "platform/core/Value.h"

#include <cmath>
#include <cstdint>

namespace core {

// The readers differ on purpose: data and callers count on what each makes of a missing or odd value.

/// Numbers as they are; true 1, false and null 0; a text as a whole, the empty one 0; anything else NaN.
double toNumber(const Value& value);
double readNumber(std::string_view text);
/// toNumber cut toward zero and limited to 32 bits; NaN and the infinities give 0.
std::int32_t toInteger(const Value& value);
std::int32_t toInteger(double number);
/// The digits at the start of the value's text: 12.9 gives 12, "3abc" 3, "abc" and absent 0.
std::int32_t leadingInteger(const Value& value);
/// The longest real number at the start of the value's text, or NaN.
double leadingReal(const Value& value);
/// False only when the trimmed text is "false"; a missing flag is true.
bool toEffectFlag(const Value& value);
/// Everything but absent, null, false, 0, NaN and "".
bool isTrue(const Value& value);

/// The shortest digits that read back the same; an exponent only from 1e+21 up and below 1e-6.
std::string toText(double number);
std::string toText(const Value& value);

/// The nearest whole number, halves up.
inline double roundHalfUp(double number) {
    return std::floor(number + 0.5);
}

}

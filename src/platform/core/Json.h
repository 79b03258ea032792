#pragma once

#include "platform/core/Value.h"

namespace core {

/// Keeps the members' order; the last of equal keys wins. Throws an Error that tells the place.
Value parseJson(std::string_view text);
/// Doubles in full, non-finite ones as null. Absent members are left out, null ones kept.
std::string writeJson(const Value& value);

}

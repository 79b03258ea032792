/*
 * Builds the text of a type mismatch from what was expected and the kind of value found.
 */
#include "engine/models/adapters/DataError.h"

namespace {

const char* kindOf(const Value& value) {
    if (value.isAbsent()) return "nothing";
    if (value.isNull()) return "null";
    if (value.isTable()) return "an object";
    if (value.isList()) return "a list";
    if (value.isText()) return "a text";
    return value.isNumber() ? "a number" : "a flag";
}

}

// "a list", a null value and the place "powers" give "powers: expected a list, found null".
DataError::DataError(const std::string& expected, const Value& found, std::string place)
    : DataError("expected " + expected + ", found " + kindOf(found), std::move(place)) {}

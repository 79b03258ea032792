/*
 * Parses JSON after a scan of its depth, adds members to objects kept as text, and reads members
 * without failing on absent or unfitting ones. The readers all go through member(), and whole() is
 * real() cut to an integer, so numbers sent as text count too.
 */
#include "backend/Json.h"

#include <cmath>
#include <stdexcept>

namespace backend {
namespace {

constexpr int DEEPEST = 64;

int depthOf(std::string_view source) {
    int depth = 0, deepest = 0;
    bool isQuoted = false;
    for (std::size_t i = 0; i < source.size(); ++i) {
        const char letter = source[i];
        if (letter == '"') isQuoted = !isQuoted;
        // Skips the escaped letter, or \" would end the text and brackets after it would count.
        if (isQuoted && letter == '\\') ++i;
        if (isQuoted) continue;
        if (letter == '[' || letter == '{') deepest = std::max(deepest, ++depth);
        if (letter == ']' || letter == '}') --depth;
    }
    return deepest;
}

std::int64_t cut(double number) {
    constexpr double LIMIT = 9e15;
    // Casting a double that doesn't fit is undefined, and clamp lets NaN through. 1e300 becomes
    // 9000000000000000.
    return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -LIMIT, LIMIT));
}

}

Json parse(std::string_view source) {
    if (depthOf(source) > DEEPEST) throw std::invalid_argument("nested too deeply");
    return Json::parse(source);
}

std::string withMember(std::string object, std::string_view name, std::string_view value) {
    object.pop_back();
    // "{}" is down to "{" here and needs no comma. The value must be JSON already: nothing is
    // escaped.
    if (object.size() > 1) object += ',';
    return object.append("\"").append(name).append("\":").append(value).append("}");
}

const Json& member(const Json& object, std::string_view name) {
    static const Json NONE;
    if (!object.is_object()) return NONE;
    const auto found = object.find(std::string(name));
    return found == object.end() ? NONE : *found;
}

std::string text(const Json& object, std::string_view name) {
    const Json& value = member(object, name);
    return value.is_string() ? value.get<std::string>() : std::string();
}

double real(const Json& object, std::string_view name) {
    const Json& value = member(object, name);
    if (value.is_number()) return value.get<double>();
    return value.is_string() ? std::strtod(value.get_ref<const std::string&>().c_str(), nullptr) : 0;
}

std::int64_t whole(const Json& object, std::string_view name) {
    return cut(real(object, name));
}

bool flag(const Json& object, std::string_view name) {
    const Json& value = member(object, name);
    // "1" is true; "true" as a text reads as 0 and is false.
    return value.is_boolean() ? value.get<bool>() : whole(object, name) != 0;
}

}

#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

namespace backend {

// Keeps the members in their order, so that what a player stored comes back as it was.
using Json = nlohmann::ordered_json;

// Throws when the text is no JSON, or nests deeper than any document of the game: writing it again would use
// up the stack.
Json parse(std::string_view text);

// Answers are made as text, so that what is stored as text needs no reading.
inline constexpr auto NOTHING = "{}";
std::string withMember(std::string object, std::string_view name, std::string_view value);

// Tolerant readers: an absent member reads as null, 0, false or an empty text.
const Json& member(const Json& object, std::string_view name);
const Json& member(const Json&& object, std::string_view name) = delete; // it would be gone at once
std::string text(const Json& object, std::string_view name);
std::int64_t whole(const Json& object, std::string_view name);
double real(const Json& object, std::string_view name);
bool flag(const Json& object, std::string_view name);

}

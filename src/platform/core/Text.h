#pragma once

#include "platform/core/Value.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace core {

std::string_view trimmed(std::string_view text);
/// At an empty separator it gives the single characters.
std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string join(const std::vector<std::string>& parts, std::string_view separator);
std::string replaced(std::string_view text, std::string_view what, std::string_view with);

/// Fills "%s" and "%d" in their order. The text may come from outside, so it never reaches the C library.
std::string formatList(std::string_view text, const List& values);
template <class... Values>
std::string format(std::string_view text, const Values&... values) {
    return formatList(text, {Value(values)...});
}

/// Works out a bracketed term that isn't arithmetic from its parts; absent leaves it as it is written.
using Terms = std::function<Value(const std::vector<std::string>& parts)>;

/// Fills "&1", "&2" … one number after the other, then works out bracketed terms such as [+,1,2], the
/// innermost first.
std::string parseTextList(std::string_view text, const List& values, const Terms& otherTerms = {});
template <class... Values>
std::string parseText(std::string_view text, const Values&... values) {
    return parseTextList(text, {Value(values)...});
}

// UTF-8 texts, counted in characters.
std::size_t length(std::string_view text);
std::string firstCharacters(std::string_view text, std::size_t count);
std::u32string toCharacters(std::string_view text);
std::string fromCharacters(std::u32string_view characters);
/// Covers the accented letters of the game's European languages and leaves other scripts alone.
std::string upperCase(std::string_view text);
std::string lowerCase(std::string_view text);

}

#pragma once

#include "platform/core/Core.h"

/// "Admiral of the Seven...": what is too long ends in three dots.
inline std::string abbreviated(const std::string& text, std::size_t longest) {
    constexpr std::string_view DOTS = "...";
    if (length(text) <= longest) return text;
    return firstCharacters(text, longest - DOTS.size()) + std::string(DOTS);
}

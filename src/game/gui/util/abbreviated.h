#pragma once

#include "platform/core/Core.h"

/// Players choose their names as long as they like: "Admiral of the Seven…" ends in three dots.
inline std::string abbreviated(const std::string& name, std::size_t longest) {
    constexpr std::string_view DOTS = "...";
    if (length(name) <= longest) return name;
    return firstCharacters(name, longest - DOTS.size()) + std::string(DOTS);
}

#pragma once

#include <cstdlib>
#include <string>

/// Broken at the blank that is nearest to the middle, if there is one.
inline std::string inTwoLines(std::string text) {
    std::size_t best = std::string::npos;
    const auto distance = [&](std::size_t blank) { return std::abs(int(2 * blank) - int(text.size())); };
    for (std::size_t i = text.find(' '); i != std::string::npos; i = text.find(' ', i + 1))
        if (best == std::string::npos || distance(i) < distance(best)) best = i;
    if (best != std::string::npos) text[best] = '\n';
    return text;
}

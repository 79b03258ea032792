#pragma once

#include "platform/core/Core.h"

/// The game has no use for this so far; it uses findBy().
namespace UtilsVX {

/// The first element that passes the test, or the last one when searchDir is below 0. Empty when none does.
template <class T, class Test>
T getItemFromArray(const std::vector<T>& array, Test test, int searchDir = 1) {
    const auto firstOf = [&](auto begin, auto end) {
        const auto found = std::find_if(begin, end, test);
        return found == end ? T() : *found;
    };
    return searchDir < 0 ? firstOf(array.rbegin(), array.rend()) : firstOf(array.begin(), array.end());
}

}

#pragma once

#include "platform/core/Core.h"

/// Acts and chapters follow each other by their order: the one so many steps away, if there is one.
template <class T>
std::shared_ptr<T> findNeighbour(const std::vector<std::shared_ptr<T>>& list, std::string_view id,
                                 int steps) {
    const auto current = findBy(list, &T::id, id);
    return current ? findBy(list, &T::order, current->order + steps) : nullptr;
}

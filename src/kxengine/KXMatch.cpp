/*
 * Compares groups of gems by their cells. Since addPosition refuses repeats, sizes can be compared
 * first, and a one-way coverage test then settles the rest.
 */
#include "kxengine/KXMatch.h"

#include <algorithm>

void KXMatch::addPosition(Cell cell) {
    if (!holds(cell)) _positions.push_back(cell);
}

bool KXMatch::holds(Cell cell) const {
    return std::ranges::find(_positions, cell) != _positions.end();
}

bool KXMatch::isEqual(const KXMatch& other) const {
    return numGemsMatched() == other.numGemsMatched() && covers(other);
}

bool KXMatch::contains(const KXMatch& other) const {
    // Five cells can contain three of them, but equal groups never contain each other.
    return numGemsMatched() > other.numGemsMatched() && covers(other);
}

bool KXMatch::covers(const KXMatch& other) const {
    return type == other.type &&
           std::ranges::all_of(other._positions, [&](Cell cell) { return holds(cell); });
}

/*
 * Gives access to the rosters of heroes and ships, and finds the one a unit belongs to.
 */
#pragma once

#include "engine/models/KXGERoster.h"

/// The two kinds of unit.
namespace Rosters {

const KXGERoster& heroes();
const KXGERoster& ships();
const KXGERoster& of(const KXGEHeroTemplate& unit);

}

inline const KXGERoster& rosterOf(const KXGEHeroVO& unit) {
    return Rosters::of(*unit.heroTemplate());
}
inline bool isShip(const KXGEHeroVO& unit) {
    // Each roster is a single object, so comparing addresses is enough.
    return &rosterOf(unit) == &Rosters::ships();
}

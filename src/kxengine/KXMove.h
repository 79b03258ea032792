#pragma once

#include "kxengine/KXMatch.h"

/// A legal swap: the gem at a cell with its neighbour one step away.
struct KXMove {
    Cell position;
    Cell delta;
    KXMatches matches; // those that form at the position
    int value = 0;     // its worth, as the computer player last saw it

    Cell target() const { return position + delta; }
};

using KXMoves = std::vector<KXMove>;

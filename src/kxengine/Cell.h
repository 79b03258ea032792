#pragma once

#include <cstdlib>
#include <vector>

/// A place on the board: columns from the left, rows from the top.
struct Cell {
    int x = 0, y = 0;
    bool operator==(const Cell&) const = default;
    Cell operator+(Cell step) const { return {x + step.x, y + step.y}; }
    Cell operator-(Cell other) const { return {x - other.x, y - other.y}; }
    bool isNextTo(Cell other) const { return std::abs(x - other.x) + std::abs(y - other.y) == 1; }
};

using Cells = std::vector<Cell>;

#pragma once

#include "kxengine/Cell.h"

#include <string>
#include <utility>
#include <vector>

/// The labels of a board's gems. A cell whose gem is gone and not yet replaced is empty.
class GemGrid {
public:
    GemGrid() = default;
    GemGrid(int columns, int rows)
        : _columns(columns), _rows(rows),
          _labels(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows)) {}

    int columns() const { return _columns; }
    int rows() const { return _rows; }
    bool has(Cell cell) const { return cell.x >= 0 && cell.y >= 0 && cell.x < _columns && cell.y < _rows; }

    const std::string& at(Cell cell) const { return _labels[index(cell)]; }
    void set(Cell cell, std::string label) { _labels[index(cell)] = std::move(label); }
    void setEmpty(Cell cell) { _labels[index(cell)].clear(); }
    bool isEmpty(Cell cell) const { return at(cell).empty(); }
    void swap(Cell a, Cell b) { std::swap(_labels[index(a)], _labels[index(b)]); }

    /// Equal labels; an empty cell equals nothing.
    bool matches(Cell a, Cell b) const { return !isEmpty(a) && at(a) == at(b); }
    /// The number of equal labels in a row, counted from the cell in the direction of the step.
    int runLength(Cell cell, Cell step) const {
        int length = 1;
        for (Cell next = cell + step; has(next) && matches(cell, next); next = next + step)
            ++length;
        return length;
    }

    /// Column by column from the left, each from the top: the order in which the board does everything.
    template <class Visit>
    void forEach(Visit visit) const {
        for (int x = 0; x < _columns; ++x)
            for (int y = 0; y < _rows; ++y)
                visit(Cell{x, y});
    }

private:
    std::size_t index(Cell cell) const { return static_cast<std::size_t>(cell.x * _rows + cell.y); }

    int _columns = 0, _rows = 0;
    std::vector<std::string> _labels;
};

#pragma once

#include "kxengine/Cell.h"
#include "platform/core/Object.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace KXMatchDirection {
inline constexpr int VERTICAL_MATCH = 0, HORIZONTAL_MATCH = 1;
}

/// One group of equal gems.
class KXMatch : public core::Object {
public:
    static constexpr int TYPE_NORMAL = 0, TYPE_SPECIAL = 1, TYPE_SPECIAL_HOR = 2, TYPE_SPECIAL_VER = 3,
                         TYPE_SPECIAL_HOR_AND_VER = 4;

    explicit KXMatch(std::string label) : type(std::move(label)) {}

    std::string type; // the gems' label
    int direction = KXMatchDirection::VERTICAL_MATCH;
    Cell positionGemTouch;               // from where the scan found it
    std::optional<Cell> positionTouched; // where a swapped gem landed in it: a new special gem appears there
    int metaType = TYPE_NORMAL;
    bool generatePA = true; // whether it feeds the side's powers

    /// Each cell once, in the order in which they were added.
    const Cells& positions() const { return _positions; }
    void addPosition(Cell cell);
    int numGemsMatched() const { return static_cast<int>(_positions.size()); }
    bool holds(Cell cell) const;

    /// The same label on the same cells, in any order.
    bool isEqual(const KXMatch& other) const;
    /// The same label on all of the other's cells and on more.
    bool contains(const KXMatch& other) const;

private:
    bool covers(const KXMatch& other) const;

    Cells _positions;
};

using KXMatchPtr = std::shared_ptr<KXMatch>;
using KXMatches = std::vector<KXMatchPtr>;

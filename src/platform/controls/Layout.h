#pragma once

#include "platform/lattice/DisplayObject.h"

#include <array>
#include <variant>

namespace controls {

using lattice::DisplayObject;

/// Distances of a child from the sides or from the middle of its group. Negative ones reach outside; two
/// opposite ones stretch the child.
struct Anchors {
    std::optional<double> left = {}, right = {}, top = {}, bottom = {};
    std::optional<double> horizontalCenter = {}, verticalCenter = {};
};

enum class Align {
    START, // left or top
    CENTER,
    END,
    JUSTIFY // stretched; only across the direction in which the children follow each other
};

/// Of the room that is left over, what stands before the children.
constexpr double shareOf(Align align) {
    return align == Align::CENTER ? 0.5 : align == Align::END ? 1 : 0;
}

enum Axis : std::size_t { HORIZONTAL, VERTICAL };
constexpr Axis AXES[] = {HORIZONTAL, VERTICAL};

/// A child as layouts see it: upright, with its scale, whatever its pivot. An index is an Axis.
class Box {
public:
    Box(DisplayObject& child, const Anchors& anchors);
    explicit Box(DisplayObject& child) : Box(child, NO_ANCHORS) {}

    double size(Axis axis) const { return _size[axis]; }
    /// Stretches the child, which may change its other size.
    void setSize(Axis axis, double size);
    /// Where its left or upper edge stands.
    double place(Axis axis) const { return _place[axis]; }
    void setPlace(Axis axis, double place) {
        _place[axis] = place;
        _isPlaced[axis] = true;
    }
    /// False where the layout leaves the child alone.
    bool isPlaced(Axis axis) const { return _isPlaced[axis]; }
    const Anchors& anchors() const { return *_anchors; }

    DisplayObject& child() const { return *_child; }
    /// From the child's x or y to its edge.
    double offset(Axis axis) const { return _offset[axis]; }

private:
    static const Anchors NO_ANCHORS;
    void measure();

    DisplayObject* _child;
    const Anchors* _anchors;
    std::array<double, 2> _offset, _size, _place;
    std::array<bool, 2> _isPlaced{};
};

using Boxes = std::vector<Box>;
/// The size of the group for each axis, where it is set.
using Room = std::array<std::optional<double>, 2>;
/// What the children take with all paddings.
using Extent = std::array<double, 2>;

/// Children stay where they are.
struct NoLayout {
    Extent arrange(Boxes& boxes, const Room& room) const;
};

/// Each child keeps to its anchors. Without any it stays where it is.
struct AnchorLayout {
    Extent arrange(Boxes& boxes, const Room& room) const;
};

/// One child after the other: HorizontalLayout{.gap = 8, .verticalAlign = Align::CENTER}. Larger content than
/// there is room starts at its padding.
template <Axis axis>
struct LineLayout {
    double gap = 0; // may be negative
    double paddingTop = 0, paddingRight = 0, paddingBottom = 0, paddingLeft = 0;
    Align horizontalAlign = Align::START, verticalAlign = Align::START;

    Extent arrange(Boxes& boxes, const Room& room) const;
    double paddingBefore(Axis a) const { return a == HORIZONTAL ? paddingLeft : paddingTop; }
    double paddingBehind(Axis a) const { return a == HORIZONTAL ? paddingRight : paddingBottom; }
    Align align(Axis a) const { return a == HORIZONTAL ? horizontalAlign : verticalAlign; }
};
using HorizontalLayout = LineLayout<HORIZONTAL>;
using VerticalLayout = LineLayout<VERTICAL>;

/// Fills rows of the group's width.
struct RowsLayout {
    double horizontalGap = 0, verticalGap = 0;

    Extent arrange(Boxes& boxes, const Room& room) const;
};

using Layout = std::variant<NoLayout, AnchorLayout, HorizontalLayout, VerticalLayout, RowsLayout>;

}

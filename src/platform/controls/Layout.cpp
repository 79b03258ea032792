/*
 * Works out where the children of a group stand and how much they take. Each arrange() gets boxes
 * that hold a child's upright size and place, may stretch the child through setSize(), records
 * places in the box and returns the extent. Stretching acts on the child at once, while a place
 * stays in the box until the caller applies it.
 */
#include "platform/controls/Layout.h"

namespace controls {

namespace {

struct Sides {
    std::optional<double> before, behind, center;
};

Sides sidesOf(const Anchors& anchors, Axis axis) {
    if (axis == HORIZONTAL) return {anchors.left, anchors.right, anchors.horizontalCenter};
    return {anchors.top, anchors.bottom, anchors.verticalCenter};
}

double endOf(const Boxes& boxes, Axis axis) {
    double end = 0;
    for (const Box& box : boxes)
        end = std::max(end, box.place(axis) + box.size(axis));
    return end;
}

}

// Boxes keep a pointer to their anchors, so the default ones need to outlive every box.
const Anchors Box::NO_ANCHORS;

Box::Box(DisplayObject& child, const Anchors& anchors) : _child(&child), _anchors(&anchors) {
    measure();
    // Needs the offsets from measure(): a place is the child's edge, not its x or y.
    _place = {child.x() + _offset[HORIZONTAL], child.y() + _offset[VERTICAL]};
}

void Box::measure() {
    Rectangle content = _child->contentBounds();
    if (_child->clipRect()) content = content.intersected(*_child->clipRect());
    const auto span = [&](Axis axis, double from, double length, double pivot, double scale) {
        // A negative scale swaps the two ends. With a length of 100, a pivot of 10 and a scale of
        // -1 they are 10 and -90, which gives an offset of -90 and a size of 100.
        const double first = (from - pivot) * scale, last = (from + length - pivot) * scale;
        _offset[axis] = std::min(first, last);
        _size[axis] = std::abs(last - first);
    };
    span(HORIZONTAL, content.x, content.width, _child->pivotX(), _child->scaleX());
    span(VERTICAL, content.y, content.height, _child->pivotY(), _child->scaleY());
}

void Box::setSize(Axis axis, double size) {
    size = std::max(size, 0.0);
    if (std::abs(_size[axis] - size) < 1e-6) return;
    axis == HORIZONTAL ? _child->setWidth(size) : _child->setHeight(size);
    // Measures both axes again, since a new width may change the height, as with wrapped text.
    measure();
}

Extent NoLayout::arrange(Boxes& boxes, const Room&) const {
    return {endOf(boxes, HORIZONTAL), endOf(boxes, VERTICAL)};
}

Extent AnchorLayout::arrange(Boxes& boxes, const Room& room) const {
    Extent extent{};
    // Horizontal goes first, so that heights are read after widths have been stretched.
    for (const Axis axis : AXES) {
        for (const Box& box : boxes) {
            const Sides sides = sidesOf(box.anchors(), axis);
            const bool isFree = !sides.before && !sides.behind && !sides.center;
            // An offset from the middle counts twice because the room grows on both sides: a child
            // of 50 with a center of 10 needs 70 and then stands from 20 to 70.
            const double needed = isFree
                                      ? box.place(axis) + box.size(axis)
                                      : box.size(axis) + sides.before.value_or(0) + sides.behind.value_or(0) +
                                            2 * std::abs(sides.center.value_or(0));
            extent[axis] = std::max(extent[axis], needed);
        }
        // Without a set size the largest need becomes the room, so this loop has to wait until all
        // boxes have been counted.
        const double whole = room[axis].value_or(extent[axis]);
        for (Box& box : boxes) {
            const Sides sides = sidesOf(box.anchors(), axis);
            if (sides.before && sides.behind) box.setSize(axis, whole - *sides.before - *sides.behind);
            if (sides.before)
                box.setPlace(axis, *sides.before);
            else if (sides.behind)
                box.setPlace(axis, whole - *sides.behind - box.size(axis));
            else if (sides.center)
                box.setPlace(axis, (whole - box.size(axis)) / 2 + *sides.center);
        }
    }
    return extent;
}

template <Axis axis>
Extent LineLayout<axis>::arrange(Boxes& boxes, const Room& room) const {
    constexpr Axis ACROSS = axis == HORIZONTAL ? VERTICAL : HORIZONTAL;
    double widest = 0;
    for (const Box& box : boxes)
        widest = std::max(widest, box.size(ACROSS));
    const double paddingAcross = paddingBefore(ACROSS) + paddingBehind(ACROSS);
    const double roomAcross = room[ACROSS] ? *room[ACROSS] - paddingAcross : widest;
    // The cross axis is settled first, because stretching a child there may change its length
    // along the line.
    for (Box& box : boxes) {
        if (align(ACROSS) == Align::JUSTIFY) box.setSize(ACROSS, roomAcross);
        const double rest = roomAcross - box.size(ACROSS);
        box.setPlace(ACROSS, paddingBefore(ACROSS) + rest * shareOf(align(ACROSS)));
    }

    // The loop adds a gap after each child, so one is taken off beforehand: three children of 20
    // with a gap of 5 make -5 + 75 = 70.
    double length = paddingBefore(axis) + paddingBehind(axis) - (boxes.empty() ? 0 : gap);
    for (const Box& box : boxes)
        length += box.size(axis) + gap;
    // Never negative, so content that is too long starts at its padding even with CENTER or END.
    const double rest = std::max(0.0, room[axis].value_or(length) - length);
    double place = paddingBefore(axis) + rest * shareOf(align(axis));
    for (Box& box : boxes) {
        box.setPlace(axis, place);
        place += box.size(axis) + gap;
    }
    Extent extent;
    extent[axis] = length;
    extent[ACROSS] = widest + paddingAcross;
    return extent;
}

// The template's body is in this source file, so both axes are instantiated here for code that
// includes only the header.
template struct LineLayout<HORIZONTAL>;
template struct LineLayout<VERTICAL>;

Extent RowsLayout::arrange(Boxes& boxes, const Room& room) const {
    double x = 0, y = 0, rowHeight = 0;
    for (Box& box : boxes) {
        // With a room of 100, a gap of 10 and children of 40, the third would reach from 100 to
        // 140 and starts a new row. The test x > 0 lets a child wider than the room stay at the
        // start of a row.
        const bool isFull = room[HORIZONTAL] && x > 0 && x + box.size(HORIZONTAL) > *room[HORIZONTAL];
        if (isFull) {
            y += std::exchange(rowHeight, 0) + verticalGap;
            x = 0;
        }
        box.setPlace(HORIZONTAL, x);
        box.setPlace(VERTICAL, y);
        x += box.size(HORIZONTAL) + horizontalGap;
        rowHeight = std::max(rowHeight, box.size(VERTICAL));
    }
    return {endOf(boxes, HORIZONTAL), endOf(boxes, VERTICAL)};
}

}

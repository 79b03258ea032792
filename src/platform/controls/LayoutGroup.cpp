/*
 * Runs a layout over the children and moves those whose place has changed. draw() calls arrange(),
 * which boxes the children that take part, lets the layout work on them and applies the places,
 * then reports the extent as the measured size. _slots keeps anchors, participation and the last
 * given place for each child.
 */
#include "platform/controls/LayoutGroup.h"

namespace controls {

void LayoutGroup::setLayout(Layout layout) {
    _layout = std::move(layout);
    invalidate();
}

void LayoutGroup::addChild(const DisplayObjectPtr& child, const Anchors& anchors) {
    Sprite::addChild(child);
    setAnchors(child, anchors);
}

void LayoutGroup::setAnchors(const DisplayObjectPtr& child, const Anchors& anchors) {
    if (child->parent().get() != this) return;
    _slots[child.get()].anchors = anchors;
    invalidate();
}

void LayoutGroup::setInLayout(const DisplayObjectPtr& child, bool inLayout) {
    if (child->parent().get() != this) return;
    _slots[child.get()].inLayout = inLayout;
    invalidate();
}

bool LayoutGroup::isInLayout(const DisplayObject& child) const {
    const auto slot = _slots.find(&child);
    return slot == _slots.end() || slot->second.inLayout;
}

void LayoutGroup::onChildResized(DisplayObject& child) {
    const bool hasLeft = child.parent().get() != this;
    // Resizes caused by the layout itself are ignored, or arranging would ask for itself again.
    if (!_isArranging && (hasLeft || isInLayout(child))) invalidate();
    // Slots are keyed by address, so an old one could otherwise pass to a new child at the same
    // address.
    if (hasLeft) _slots.erase(&child);
}

void LayoutGroup::draw() {
    const Extent extent = arrange();
    setMeasuredSize(extent[HORIZONTAL], extent[VERTICAL]);
}

Extent LayoutGroup::arrange() {
    const ScopedFlag arranging(_isArranging);
    Boxes boxes;
    // Goes through a copy of the list, because measuring a child may run its layout and code that
    // changes the children.
    for (const DisplayObjectPtr& child : std::vector(children()))
        if (isInLayout(*child)) boxes.emplace_back(*child, _slots[child.get()].anchors);
    const Room room{explicitWidth(), explicitHeight()};
    const Extent extent =
        std::visit([&](const auto& layout) { return layout.arrange(boxes, room); }, _layout);
    for (const Box& box : boxes)
        place(box);
    return extent;
}

void LayoutGroup::place(const Box& box) {
    for (const Axis axis : AXES) {
        std::optional<double>& given = _slots[&box.child()].place[axis];
        const double wanted = box.place(axis) - box.offset(axis);
        // Compares with the place given last, not with the present x or y: a child given 40 that
        // an animation has moved to 60 stays at 60 while the layout still wants 40.
        if (!box.isPlaced(axis) || given == wanted) continue;
        given = wanted;
        axis == HORIZONTAL ? box.child().setX(wanted) : box.child().setY(wanted);
    }
}

}

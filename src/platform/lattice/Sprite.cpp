/*
 * Keeps an ordered list of children in step with their parent pointers, and hands painting, hit
 * tests and bounds on to them. Adding and removing raise events on the way, and a listener may
 * change the same tree. Both therefore hold shared pointers to what they work on and look at the
 * parent again before they go on.
 */
#include "platform/lattice/Sprite.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Stage2D.h"

namespace lattice {

// Other holders may keep a child alive for longer; its parent pointer would then dangle.
Sprite::~Sprite() {
    for (const auto& child : _children)
        child->_parent = nullptr;
}

void Sprite::addChildAt(const DisplayObjectPtr& added, std::size_t index) {
    const DisplayObjectPtr child = added; // the caller's may stand in a list of children that changes here
    if (!child) throw Error("There is no object to add");
    if (child->disposed() || disposed()) return;
    if (child->contains(this)) throw Error("An object can't hold itself");

    // A move within the list raises no event. The index counts without the child: in A, B, C,
    // moving A to 2 gives B, C, A.
    if (child->_parent == this) {
        std::erase(_children, child);
        _children.insert(_children.begin() + std::min(index, _children.size()), child);
        child->changed();
        onChildResized(*child);
        return;
    }
    const auto self = shared(this); // a listener may drop the last other holder
    child->removeFromParent();
    if (child->_parent || child->disposed() || disposed() || child->contains(this)) return; // by a listener
    _children.insert(_children.begin() + std::min(index, _children.size()), child);
    child->_parent = this;
    child->changed();
    onChildResized(*child);
    child->dispatchEvent("added", true);
    if (Stage2D* stage = findStage()) stage->tellArrival(*child);
}

void Sprite::removeChild(const DisplayObjectPtr& child) {
    if (!child || child->_parent != this) return;
    const DisplayObjectPtr self = shared(this), kept = child;
    kept->dispatchEvent("removed", true);
    // Told before the parent is cleared, since tellDeparture() skips what is no longer on the
    // stage.
    if (kept->_parent == this && isOnStage()) Stage2D::tellDeparture(*kept);
    if (kept->_parent != this) return; // a listener took it away already
    kept->_parent = nullptr;
    std::erase(_children, kept);
    changed();
    onChildResized(*kept);
}

void Sprite::disposeChildren() {
    // The list is read anew each time, as listeners may change it. If the child has already left
    // through dispose(), removeChild() does nothing.
    while (!_children.empty()) {
        const auto child = _children.back();
        child->dispose();
        removeChild(child);
    }
}

DisplayObjectPtr Sprite::childAt(std::size_t index) const {
    return index < _children.size() ? _children[index] : nullptr;
}

DisplayObjectPtr Sprite::childByName(std::string_view name) const {
    for (const auto& child : _children)
        if (child->name() == name) return child;
    return nullptr;
}

int Sprite::childIndex(const DisplayObject* child) const {
    for (std::size_t i = 0; i < _children.size(); ++i)
        if (_children[i].get() == child) return static_cast<int>(i);
    return -1;
}

Rectangle Sprite::contentBounds() {
    std::optional<Rectangle> all;
    for (const auto& child : _children) {
        const Rectangle place = child->bounds(this);
        // A child without any size is left out, lest one at (100, 100) stretch the union to its
        // place.
        if (place.width == 0 && place.height == 0) continue;
        all = all ? all->united(place) : place;
    }
    return all.value_or(Rectangle{});
}

void Sprite::paint(Painter& painter) {
    for (const auto& child : _children)
        painter.draw(*child);
}

DisplayObjectPtr Sprite::hitContent(Point point) {
    // Runs against the order of paint(), so the uppermost child is asked first. The point goes
    // through the inverse of the child's matrix into its own coordinates; a child scaled to 0 has
    // no inverse and can't be hit.
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        const Matrix& matrix = (*child)->matrix();
        if (!matrix.isInvertible()) continue;
        if (auto hit = (*child)->hitTest(matrix.inverted().apply(point))) return hit;
    }
    return nullptr;
}

void Sprite::onDispose() {
    DisplayObject::onDispose();
    disposeChildren();
}

}

/*
 * Places, measures and hit-tests the objects of a display tree and notes what has to be drawn
 * anew. Setters of place and scale mark the matrix stale, matrix() rebuilds it on the next
 * request, and walks up the raw _parent pointers lead to stage coordinates. Changes travel the
 * same way: changed() marks the object and those above it, while resized() tells only the parent.
 * Touches come in the object's own coordinates, pass isCutAway and end in hitContent.
 */
#include "platform/lattice/DisplayObject.h"

#include "platform/lattice/Gesture.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Stage2D.h"

#include <cmath>

namespace lattice {

DisplayObject::~DisplayObject() {
    // The mask holds raw pointers to what it masks, so an object has to strike itself out before
    // it goes, or changed() on the mask would reach freed memory.
    if (_mask) std::erase(_mask->_masked, this);
}

void DisplayObject::centerPivot() {
    const Rectangle content = contentBounds();
    setPivot(content.x + content.width / 2, content.y + content.height / 2);
}

void DisplayObject::centerPivotInPlace() {
    const Rectangle content = contentBounds();
    // Taken in the parent's coordinates before centerPivot changes the matrix; the new pivot is
    // then put on this very spot.
    const Point middle = matrix().apply(Point{content.x + content.width / 2, content.y + content.height / 2});
    centerPivot();
    setPosition(middle.x, middle.y);
}

Rectangle DisplayObject::shownBounds() {
    const Rectangle content = contentBounds();
    return _clipRect ? content.intersected(*_clipRect) : content;
}

double DisplayObject::width() {
    return matrix().around(shownBounds()).width;
}

double DisplayObject::height() {
    return matrix().around(shownBounds()).height;
}

// Both measure the unscaled object, since a scale of 0 has lost the size. A mirrored one stays mirrored.

void DisplayObject::setWidth(double width) {
    const double before = _scaleX;
    // At scale 1 or −1 the natural size can be measured: an upright object 50 wide at scale −0.5
    // that is to be 100 wide ends at −1 × 100 / 50 = −2. With nothing to measure the old scale
    // comes back.
    setScaleX(before < 0 ? -1 : 1);
    const double natural = this->width();
    setScaleX(natural > 0 ? _scaleX * width / natural : before);
}

void DisplayObject::setHeight(double height) {
    const double before = _scaleY;
    setScaleY(before < 0 ? -1 : 1);
    const double natural = this->height();
    setScaleY(natural > 0 ? _scaleY * height / natural : before);
}

void DisplayObject::setAlpha(double alpha) {
    if (_alpha == alpha) return;
    _alpha = alpha;
    changed();
}

void DisplayObject::setVisible(bool visible) {
    if (_visible == visible) return;
    _visible = visible;
    changed();
}

void DisplayObject::setBlendMode(BlendMode mode) {
    _blendMode = mode;
    changed();
}

void DisplayObject::setClipRect(std::optional<Rectangle> rectangle) {
    if (_clipRect == rectangle) return;
    // A window that only moves over its content takes as much room as before.
    const bool isMoved = _clipRect && rectangle && _clipRect->width == rectangle->width &&
                         _clipRect->height == rectangle->height;
    _clipRect = rectangle;
    changed();
    if (!isMoved) resized();
}

void DisplayObject::setMask(ShapePtr mask) {
    if (_mask == mask) return;
    if (_mask) std::erase(_mask->_masked, this);
    _mask = std::move(mask);
    if (_mask) {
        _mask->_isMask = true;
        _mask->_masked.push_back(this);
    }
    changed();
}

void DisplayObject::setFilter(FilterPtr filter) {
    if (_filter == filter) return;
    _filter = std::move(filter);
    changed();
}

SpritePtr DisplayObject::parent() const {
    return _parent ? _parent->shared(_parent) : nullptr;
}

Stage2D* DisplayObject::findStage() const {
    const DisplayObject* top = this;
    while (top->_parent)
        top = top->_parent;
    return dynamic_cast<Stage2D*>(const_cast<DisplayObject*>(top));
}

std::shared_ptr<Stage2D> DisplayObject::stage() const {
    Stage2D* stage = findStage();
    return stage ? stage->shared(stage) : nullptr;
}

DisplayObjectPtr DisplayObject::root() const {
    const Stage2D* stage = findStage();
    if (!stage || stage == this) return nullptr;
    const DisplayObject* top = this;
    while (top->_parent != stage)
        top = top->_parent;
    return stage->childAt(static_cast<std::size_t>(stage->childIndex(top)));
}

void DisplayObject::removeFromParent() {
    if (_parent) _parent->removeChild(shared(this));
}

bool DisplayObject::contains(const DisplayObject* object) const {
    while (object && object != this)
        object = object->_parent;
    return object != nullptr;
}

const Matrix& DisplayObject::matrix() const {
    if (!_matrixIsStale) return _matrix;
    _matrixIsStale = false;
    const auto direction = [](double angle) {
        return angle == 0 ? Point{1, 0} : Point{std::cos(angle), std::sin(angle)};
    };
    // Where the object's x and y axes point. The skew turns only the second, so lengths along
    // either axis stay as they are.
    const Point across = direction(_rotation), down = direction(_rotation + _skewX);
    _matrix = {across.x * _scaleX, across.y * _scaleX, -down.y * _scaleY, down.x * _scaleY, 0, 0};
    // The shift brings the pivot onto the position: pivot 10 at scale 2 comes to 20, so with _x =
    // 100 the shift is 80, and 80 + 20 = 100.
    const Point pivot = _matrix.apply({_pivotX, _pivotY});
    _matrix.x = _x - pivot.x;
    _matrix.y = _y - pivot.y;
    return _matrix;
}

// Each step multiplies from the left, so the object's own matrix acts first and the topmost one
// last. Off the stage the result leads to the coordinates around the topmost object.
Matrix DisplayObject::stageMatrix() const {
    Matrix all = matrix();
    for (const DisplayObject* above = _parent; above; above = above->_parent)
        all = above->matrix() * all;
    return all;
}

Point DisplayObject::fromStage(Point stagePoint) const {
    const Matrix all = stageMatrix();
    return all.isInvertible() ? all.inverted().apply(stagePoint) : Point{};
}

Rectangle DisplayObject::bounds(const DisplayObject* space) {
    const Rectangle content = shownBounds();
    if (space == this) return content;
    // Needs no inverse, and so works even when something above is scaled to 0.
    if (space && space == _parent) return matrix().around(content);
    Matrix toSpace = stageMatrix();
    if (space) {
        const Matrix spaceMatrix = space->stageMatrix();
        if (!spaceMatrix.isInvertible()) return {};
        toSpace = spaceMatrix.inverted() * toSpace;
    }
    return toSpace.around(content);
}

DisplayObjectPtr DisplayObject::hitTest(Point point) {
    if (!_visible || !_touchable || isCutAway(point)) return nullptr;
    return hitContent(point);
}

DisplayObjectPtr DisplayObject::hitContent(Point point) {
    return contentBounds().contains(point) ? shared(this) : nullptr;
}

bool DisplayObject::isCutAway(Point point) const {
    if (_clipRect && !_clipRect->contains(point)) return true;
    if (!_mask) return false;
    // The mask's matrix is read as leading into this object's coordinates, wherever the mask
    // itself hangs. A mask scaled to 0 covers nothing, so it cuts everything away.
    const Matrix& shape = _mask->matrix();
    return !shape.isInvertible() || !_mask->covers(shape.inverted().apply(point));
}

void DisplayObject::onDispose() {
    removeFromParent();
    // The list is emptied first, so that a gesture that changes _gestures while being disposed of
    // can't disturb the loop.
    for (const auto& gesture : std::exchange(_gestures, {}))
        gesture->dispose();
    EventDispatcher::onDispose();
}

std::shared_ptr<EventDispatcher> DisplayObject::eventParent() const {
    return parent();
}

void DisplayObject::onListenerAdded(std::string_view type) {
    if (type != "enterFrame") return;
    if (Stage2D* stage = findStage()) stage->addFrameListener(*this);
}

void DisplayObject::changed() {
    _isChanged = true;
    // Stops at the first object already marked, relying on those above it being marked too.
    // Whoever clears marks has to keep that so, or a change won't reach the top.
    for (DisplayObject* above = _parent; above && !above->_holdsChange; above = above->_parent)
        above->_holdsChange = true;
    // A mask may hang elsewhere in the tree, so those it cuts have to be told themselves, and
    // through them the ones above.
    if (_isMask)
        for (DisplayObject* masked : static_cast<Shape*>(this)->_masked)
            masked->changed();
}

void DisplayObject::resized() {
    if (_parent) _parent->onChildResized(*this);
}

}

/*
 * Moves a view over content that stays in place, by turning the scroll position into pivot and
 * clip rectangle. draw() arranges the content, derives how far it can scroll and, when nothing is
 * moving, brings the position back into that range. A drag runs from onTouch() through drag() to
 * release() and is carried by _motion, while scrollTo() uses a tween in _travel; halt() comes
 * before either starts, so the two don't run together. Position changes pass through moveTo(), and
 * _isScrolling pairs "scrollStart" with "scrollComplete" across interruptions.
 */
#include "platform/controls/ScrollContainer.h"

#include "platform/controls/ScrollMotion.h"
#include "platform/lattice/Gesture.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Painter.h"
#include "platform/lattice/Tween.h"

#include <cmath>

namespace controls {

using lattice::TouchEvent;
using lattice::TouchPhase;

void ScrollContainer::init() {
    LayoutGroup::init();
    addEventListener("touch", this, &ScrollContainer::onTouch);
}

void ScrollContainer::onDispose() {
    // The animations go first, so that none moves the container while it is being taken down.
    halt();
    LayoutGroup::onDispose();
}

void ScrollContainer::setPolicy(Axis axis, ScrollPolicy policy) {
    _policies[axis] = policy;
    refresh();
}

bool ScrollContainer::canDrag(Axis axis) const {
    return _policies[axis] == ScrollPolicy::ON ||
           (_policies[axis] == ScrollPolicy::AUTO && _maximum[axis] > 0);
}

double ScrollContainer::maximum(Axis axis) {
    // The maximum is a result of the last draw(), so pending changes have to be laid out first.
    validate();
    return _maximum[axis];
}

ScrollContainer::Position ScrollContainer::limited(Position position) const {
    for (const Axis axis : AXES)
        position[axis] = std::clamp(position[axis], 0.0, _maximum[axis]);
    return position;
}

void ScrollContainer::setClipContent(bool clip) {
    _clipContent = clip;
    refresh();
}

void ScrollContainer::setHideOutside(bool hide) {
    _hideOutside = hide;
    changed();
}

void ScrollContainer::setBackgroundSkin(const DisplayObjectPtr& skin) {
    if (_background) removeChild(_background);
    _background = skin;
    if (!skin) return;
    addChildAt(skin, 0);
    // The layout must not give the skin a place among the content.
    setInLayout(skin, false);
}

Rectangle ScrollContainer::contentBounds() {
    validate();
    return {_position[HORIZONTAL], _position[VERTICAL], view(HORIZONTAL), view(VERTICAL)};
}

void ScrollContainer::draw() {
    const std::optional<Extent> extent = arrangeContent();
    _isContentKnown = extent.has_value();
    // The measured size has to be set before view() is read, since width() and height() may rest
    // on it. Content of 500 in a view of 200 then leaves a maximum of 300.
    setMeasuredSize(extent ? (*extent)[HORIZONTAL] : 0, extent ? (*extent)[VERTICAL] : 0);
    for (const Axis axis : AXES)
        _maximum[axis] = extent ? std::max(0.0, (*extent)[axis] - view(axis)) : 0;
    _takesAllTouches = canDrag(HORIZONTAL) || canDrag(VERTICAL);
    if (_background) _background->setSize(view(HORIZONTAL), view(VERTICAL));
    showView();
    // A running motion may stand beyond an end while it bounces, so the limits wait until it is
    // over. An unknown extent would limit everything to 0 and lose a position set early.
    if (_isContentKnown && !_motion && !_travel) moveTo(limited(_position));
}

void ScrollContainer::showView() {
    const Rectangle shown{_position[HORIZONTAL], _position[VERTICAL], view(HORIZONTAL), view(VERTICAL)};
    setPivot(shown.x, shown.y);
    setClipRect(_clipContent ? std::optional(shown) : std::nullopt);
    // The skin is a child like the content, so it has to travel with the view to seem fixed.
    if (_background) _background->setPosition(shown.x, shown.y);
}

void ScrollContainer::paint(lattice::Painter& painter) {
    if (!_clipContent && !_hideOutside) return LayoutGroup::paint(painter);
    const Rectangle shown = contentBounds();
    for (const DisplayObjectPtr& child : children()) {
        const Rectangle place = child->bounds(this);
        // Children that merely touch an edge count as outside.
        const bool isOutside = place.right() <= shown.x || place.x >= shown.right() ||
                               place.bottom() <= shown.y || place.y >= shown.bottom();
        if (!isOutside || place.isEmpty()) painter.draw(*child); // particles take no room
    }
}

void ScrollContainer::moveTo(const Position& position) {
    // Also ends the circle of draw(), moveTo() and a refresh from onMoved() once the position is
    // within its limits.
    if (position == _position) return;
    _position = position;
    showView();
    onMoved();
    dispatchEvent("scroll");
}

void ScrollContainer::moveAlong(Axis axis, double place) {
    Position position = _position;
    position[axis] = place;
    moveTo(position);
}

void ScrollContainer::jumpTo(const Position& position) {
    halt();
    moveTo(position);
    // Needed even if the position is the same, because it is the next draw() that limits it.
    refresh();
    // Closes a scroll that the jump has cut off; a jump from rest sends neither "scrollStart" nor
    // "scrollComplete".
    completeScroll();
}

void ScrollContainer::scrollTo(Point place, double seconds) {
    if (seconds <= 0) return jumpTo({place.x, place.y});
    // The limits used for the end must match the current content.
    validate();
    const Position start = _position, wanted{place.x, place.y};
    const Position end = _isContentKnown ? limited(wanted) : wanted;
    halt();
    startScroll();
    // Without a target: the two would hold each other when a container is asked to scroll after its end.
    const auto travel = make<lattice::Tween>(nullptr, seconds, "easeOut");
    // One progress value from 0 to 1 drives both axes: from 100 to 300, a way of 0.25 gives 150.
    travel->animate(
        [] { return 0.0; },
        guard(this,
              [=, this](double way) {
                  moveTo({start[0] + (end[0] - start[0]) * way, start[1] + (end[1] - start[1]) * way});
              }),
        1);
    travel->onComplete = guard(this, [this] {
        // Cleared before the event, so a listener can start another scroll without having it
        // dropped here.
        _travel.reset();
        completeScroll();
    });
    _travel = travel;
    _destination = end;
    lattice::juggler().add(travel);
}

void ScrollContainer::startScroll() {
    // The flag changes before the event goes out, and a scroll that replaces another sends no
    // second start.
    if (!std::exchange(_isScrolling, true)) dispatchEvent("scrollStart");
}

void ScrollContainer::completeScroll() {
    if (std::exchange(_isScrolling, false)) dispatchEvent("scrollComplete");
}

void ScrollContainer::halt() {
    // _isScrolling is left as it is, which is how release() later recognises a scroll that was
    // stopped halfway.
    lattice::juggler().remove(std::exchange(_motion, nullptr));
    lattice::juggler().remove(std::exchange(_travel, nullptr));
}

void ScrollContainer::onMotionOver(const ScrollMotion& motion) {
    // A motion that has been replaced must not end the scroll of its successor.
    if (_motion.get() != &motion) return;
    _motion.reset();
    completeScroll();
}

double ScrollContainer::pageWidth() {
    // At least 1, since the page width is a divisor and a container may have no width yet.
    return std::max(1.0, _pageWidth.value_or(width()));
}

int ScrollContainer::pageAt(const Position& position) {
    // With pages of 300 and a maximum of 700, position 700 gives ceil(2.32) = 3, the short last
    // page. The 0.01 keeps a tiny excess in the maximum from counting as a page of its own.
    const double page = pageWidth(), last = maxHorizontalScrollPosition();
    // The last page may be cut short.
    const double pages = position[HORIZONTAL] >= last ? std::ceil(last / page - 0.01)
                                                      : std::round(position[HORIZONTAL] / page);
    // Bouncing before the start would round to a negative page.
    return std::max(0, static_cast<int>(pages));
}

void ScrollContainer::scrollToPage(int index, double seconds) {
    scrollTo({index * pageWidth(), _position[VERTICAL]}, seconds);
}

int ScrollContainer::pageAfter(double velocity) {
    constexpr double FLICK = 250; // pixels a second
    // From place 1.3 a flick forwards gives page 2 and one backwards page 1; from exactly 1 they
    // give 2 and 0. An index outside the pages is limited by scrollTo().
    const double place = _position[HORIZONTAL] / pageWidth();
    if (velocity > FLICK) return static_cast<int>(std::floor(place)) + 1;
    if (velocity < -FLICK) return static_cast<int>(std::ceil(place)) - 1;
    return pageAt(_position);
}

void ScrollContainer::onTouch(TouchEvent& touch) {
    if (touch.phase == TouchPhase::BEGAN) {
        // While one finger is followed, others are ignored.
        if (_finger.value_or(touch.id) != touch.id) return;
        _finger = touch.id;
        _isDecided = false;
        if (!_motion && !_travel) return;
        // A finger on moving content stops it and presses nothing. What hardly moves any more can be pressed.
        constexpr double CALM = 100; // pixels a second
        // Read before halt(), which drops the motion. An animated scroll never counts as calm, so
        // a finger on it always takes the touch.
        const bool isCalm = _motion && std::abs(_motion->velocity()) < CALM;
        halt();
        if (!isCalm) touch.take(shared(this));
        return;
    }
    if (_finger != touch.id) return;
    if (touch.phase == TouchPhase::MOVED) return drag(touch);
    // What lay under the finger learns that the container has taken it.
    const bool isOwnDoing = touch.takenBy.get() == this && touch.touched != touch.takenBy;
    // Without this test the container would end its own drag at the moment it takes the touch.
    if (!isOwnDoing) release();
}

void ScrollContainer::drag(TouchEvent& touch) {
    // Measured in the parent, because the container's own coordinates shift with every scroll
    // step.
    const Point finger = touch.position(parent().get());
    const auto along = [&](Axis axis) { return axis == HORIZONTAL ? finger.x : finger.y; };
    if (_isDecided) {
        if (_motion && _motion->isHeld()) _motion->follow(along(_axis));
        return;
    }
    const double x = std::abs(touch.stagePosition.x - touch.stageStart.x);
    const double y = std::abs(touch.stagePosition.y - touch.stageStart.y);
    if (std::hypot(x, y) < lattice::DRAG_DISTANCE) return;
    // Decided once per touch: if the drag is refused below, the finger can't start one later by
    // changing direction.
    _isDecided = true;
    // The longer way wins, and a tie counts as horizontal.
    const Axis axis = x >= y ? HORIZONTAL : VERTICAL;
    const bool isTaken = touch.takenBy && touch.takenBy.get() != this;
    if (isTaken || !canDrag(axis)) return;

    touch.take(shared(this));
    halt();
    _axis = axis;
    _motion = std::make_shared<ScrollMotion>(shared(this), axis);
    _motion->grip(along(axis));
    lattice::juggler().add(_motion);
    startScroll();
}

void ScrollContainer::release() {
    _finger.reset();
    const bool isDragged = _motion && _motion->isHeld();
    // The finger has stopped a movement without dragging, so the scroll is still open and has to
    // be brought to an end.
    const bool isHalted = _isScrolling && !_motion && !_travel;
    // A tap on pages that move doesn't turn them back: a button beside them is often tapped twice.
    if (isHalted && _snapToPages) return scrollTo({_destination[0], _destination[1]}, PAGE_THROW_SECONDS);
    // Content halted in a bounce would otherwise stay beyond its end, and "scrollComplete" would
    // not follow.
    if (isDragged || isHalted) settle(isDragged ? _motion->velocity() : 0);
}

void ScrollContainer::settle(double velocity) {
    if (_snapToPages) return scrollToPage(pageAfter(velocity), PAGE_THROW_SECONDS);
    // After a halt no motion is left, so a new one on the axis of the last drag brings the content
    // to rest.
    if (!_motion) {
        _motion = std::make_shared<ScrollMotion>(shared(this), _axis);
        lattice::juggler().add(_motion);
    }
    _motion->letGo(velocity);
}

}

/*
 * Takes queued finger inputs one by one and turns them into events and gestures. begin() finds a
 * target and remembers the objects above it; later inputs for the same id go through move() and
 * tell() to that target, wherever the finger is. Handlers may change anything while they run, so
 * touches are handled as copies and reachability is checked again. Swipes are recognized during
 * moves, a tap only after the end. Buttons with a Fingertip also react to touches somewhat beside
 * them.
 */
#include "platform/lattice/TouchProcessor.h"

#include "platform/lattice/Stage2D.h"

#include <cmath>
#include <limits>

namespace lattice {

using InputPhase = runtime::TouchInput::Phase;

void TouchProcessor::process() {
    // The count is taken beforehand, so inputs that handlers add wait for the next call. The
    // second test covers a handler that empties the queue by calling this again.
    for (std::size_t count = _inputs.size(); count > 0 && !_inputs.empty(); --count) {
        const Input input = _inputs.front();
        _inputs.pop_front();
        process(input);
    }
}

void TouchProcessor::cancel() {
    // The map is emptied first, so handlers that come back here can't disturb the loop.
    for (auto& [id, touch] : std::exchange(_touches, {}))
        tell(id, touch, TouchPhase::CANCELLED);
}

void TouchProcessor::process(const Input& input) {
    if (input.phase == InputPhase::BEGAN) return begin(input);
    const auto found = _touches.find(input.id);
    if (found == _touches.end()) return;

    // A copy, because a handler may call cancel() and so remove the entry.
    Touch touch = found->second;
    const bool isOver = input.phase != InputPhase::MOVED;
    // What has left the stage or was locked since is not pressed any more.
    if (input.phase == InputPhase::CANCELLED || !isReachable(*touch.target)) {
        _touches.erase(found);
        return tell(input.id, touch, TouchPhase::CANCELLED);
    }
    if (!isOver) {
        move(input.id, touch, input.position);
        // Stored only if the touch still exists; otherwise a cancelled touch would come back to
        // life.
        if (_touches.contains(input.id)) _touches[input.id] = touch;
        return;
    }
    _touches.erase(found);
    // A finger lifted at a new place first gets a move, so swipes and the distance for taps take
    // the last stretch into account.
    if (input.position != touch.position) move(input.id, touch, input.position);
    // The handlers of that move may have removed or locked the target.
    if (!isReachable(*touch.target)) return tell(input.id, touch, TouchPhase::CANCELLED);
    tell(input.id, touch, TouchPhase::ENDED);
    recognizeTap(touch);
}

void TouchProcessor::begin(const Input& input) {
    Touch touch;
    touch.aimAt(objectAt(_stage, input.position));
    if (!touch.target) return;
    touch.start = touch.previous = touch.position = input.position;
    tell(input.id, touch, TouchPhase::BEGAN);
    // Stored after the event, since its handlers may already have taken the touch for another
    // object.
    _touches[input.id] = touch;
}

void TouchProcessor::Touch::aimAt(DisplayObjectPtr object) {
    target = std::move(object);
    path.clear();
    for (DisplayObjectPtr above = target; above; above = above->parent())
        path.push_back(above);
}

void TouchProcessor::move(int id, Touch& touch, Point position) {
    touch.previous = std::exchange(touch.position, position);
    // Once far, always far: coming back to the start doesn't make a tap possible again.
    touch.hasMovedFar |= std::hypot(position.x - touch.start.x, position.y - touch.start.y) >= DRAG_DISTANCE;
    tell(id, touch, TouchPhase::MOVED);
    recognizeSwipes(touch);
}

void TouchProcessor::tell(int id, Touch& touch, TouchPhase phase) {
    TouchEvent event(id, phase);
    event.touched = touch.target;
    event.under = objectUnder(touch);
    event.stagePosition = touch.position;
    event.stagePrevious = touch.previous;
    event.stageStart = touch.start;
    event.takenBy = touch.taker;
    touch.target->dispatchContained(event);
    // Goes on only when a handler has changed the taker. The old target then hears of the
    // cancellation, and only after that is the touch aimed at the taker, which gets all later
    // events.
    if (event.takenBy == touch.taker) return;

    touch.taker = event.takenBy;
    touch.hasMovedFar = true;
    if (touch.taker == touch.target) return;
    tell(id, touch, TouchPhase::CANCELLED);
    touch.aimAt(touch.taker);
}

void TouchProcessor::recognizeSwipes(Touch& touch) {
    const double x = touch.position.x - touch.start.x, y = touch.position.y - touch.start.y;
    // Only the stronger direction counts, and a tie goes to x: a way of 40 and -10 gives the
    // offset 40, 0 and the distance 40.
    const Point offset = std::abs(x) >= std::abs(y) ? Point{x, 0} : Point{0, y};
    const double distance = std::abs(offset.x + offset.y);

    // All are decided before the first handler runs: it may switch off another one.
    std::vector<std::shared_ptr<Swipe>> recognized;
    for (const auto& object : touch.path)
        for (const auto& gesture : object->_gestures) {
            const auto swipe = std::dynamic_pointer_cast<Swipe>(gesture);
            if (!swipe || !swipe->enabled() || distance < swipe->_distance) continue;
            if (std::find(touch.swiped.begin(), touch.swiped.end(), swipe) == touch.swiped.end())
                recognized.push_back(swipe);
        }
    // Noted before the handlers run, so that further moves of this touch don't fire the same
    // swipes again.
    touch.swiped.insert(touch.swiped.end(), recognized.begin(), recognized.end());
    for (const auto& swipe : recognized) {
        swipe->_start = touch.start;
        swipe->_offset = offset;
        runContained([&] { swipe->_handler(*swipe); });
    }
}

void TouchProcessor::recognizeTap(const Touch& touch) {
    if (touch.hasMovedFar) return;
    const DisplayObjectPtr under = objectUnder(touch);
    for (const auto& object : touch.path)
        for (const auto& gesture : object->_gestures) {
            const auto tap = std::dynamic_pointer_cast<Tap>(gesture);
            if (!tap || !tap->enabled()) continue;
            tap->_place = touch.position;
            if (object->contains(under.get())) runContained([&] { tap->_handler(*tap); });
            // The innermost enabled tap decides alone, even when the finger has left its object;
            // those further out get nothing.
            return;
        }
}

DisplayObjectPtr TouchProcessor::objectAt(Stage2D& stage, Point position) {
    const DisplayObjectPtr exact = stage.hitTest(position);
    // A direct hit on a button wins over all neighbours; other hits give way to a button whose
    // enlarged area holds the position.
    if (isInButton(exact.get())) return exact;
    std::vector<DisplayObjectPtr> near;
    for (const DisplayObjectPtr& child : stage.children())
        collectButtons(child, position, near);

    DisplayObjectPtr nearest;
    double distance = std::numeric_limits<double>::infinity();
    for (const DisplayObjectPtr& button : near) {
        const Point edge = nearestPlaceOn(*button, position);
        const double way = std::hypot(edge.x - position.x, edge.y - position.y);
        // At equal distance the button found first stays.
        if (way >= distance) continue;
        // What is covered or cut off there can't be pressed.
        const DisplayObjectPtr hit = stage.hitTest(edge);
        if (!button->contains(hit.get())) continue;
        // The object hit may lie inside the button, so the touch starts as if the finger had been
        // there.
        nearest = hit;
        distance = way;
    }
    return nearest ? nearest : exact;
}

DisplayObjectPtr TouchProcessor::objectUnder(const Touch& touch) const {
    const DisplayObjectPtr exact = _stage.hitTest(touch.position);
    if (isInButton(exact.get())) return exact;
    // Only the innermost button of the path is asked. While the finger is in its enlarged area and
    // its nearest place is uncovered, the original target counts as touched.
    for (const DisplayObjectPtr& object : touch.path) {
        if (!fingertipOf(*object)) continue;
        const bool isPressed =
            areaOf(*object).contains(touch.position) &&
            object->contains(_stage.hitTest(nearestPlaceOn(*object, touch.position)).get());
        return isPressed ? touch.target : exact;
    }
    return exact;
}

Point TouchProcessor::nearestPlaceOn(DisplayObject& button, Point position) {
    const Rectangle picture = button.bounds(nullptr);
    // Stays one unit inside the far edges: for a picture from 10 to 60, a finger at 100 gives 59.
    // The inner max keeps the range valid for pictures smaller than one unit, as std::clamp
    // requires.
    return {std::clamp(position.x, picture.x, std::max(picture.x, picture.right() - 1)),
            std::clamp(position.y, picture.y, std::max(picture.y, picture.bottom() - 1))};
}

std::shared_ptr<Fingertip> TouchProcessor::fingertipOf(const DisplayObject& object) {
    for (const auto& gesture : object._gestures)
        if (auto fingertip = std::dynamic_pointer_cast<Fingertip>(gesture)) return fingertip;
    return nullptr;
}

bool TouchProcessor::isInButton(const DisplayObject* object) {
    while (object && !fingertipOf(*object))
        object = object->_parent;
    return object != nullptr;
}

Rectangle TouchProcessor::areaOf(DisplayObject& button) {
    constexpr double FINGERTIP = 88;
    const Rectangle picture = button.bounds(nullptr);
    // Small buttons grow evenly around their middle: one at 100 that is 40 wide reaches from 76 to
    // 164. Larger ones keep their size.
    const double width = std::max(picture.width, FINGERTIP), height = std::max(picture.height, FINGERTIP);
    return {picture.x + (picture.width - width) / 2, picture.y + (picture.height - height) / 2, width,
            height};
}

void TouchProcessor::collectButtons(const DisplayObjectPtr& object, Point position,
                                    std::vector<DisplayObjectPtr>& near) {
    if (!object->visible() || !object->touchable()) return;
    if (const auto fingertip = fingertipOf(*object)) {
        // Without a function of its own a button counts as pressable. One that isn't is left out,
        // but its children are still searched.
        const bool isPressable = !fingertip->_isPressable || fingertip->_isPressable();
        if (isPressable && areaOf(*object).contains(position)) near.push_back(object);
    }
    if (const auto* sprite = dynamic_cast<const Sprite*>(object.get()))
        for (const DisplayObjectPtr& child : sprite->children())
            collectButtons(child, position, near);
}

bool TouchProcessor::isReachable(const DisplayObject& target) const {
    if (target.disposed() || target.findStage() != &_stage) return false;
    // One hidden or locked object anywhere above is enough to make the target unreachable.
    for (const DisplayObject* object = &target; object; object = object->_parent)
        if (!object->touchable() || !object->visible()) return false;
    return true;
}

}

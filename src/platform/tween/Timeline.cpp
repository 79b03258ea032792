/*
 * Plays children at their places by moving from one moment to the next, so that a long frame meets
 * the same ends and beginnings as several short ones. The advance of the outermost timeline first
 * admits children that joined late, then lets time pass, meets what is due and finally shows the
 * values; the methods ending in Inside carry each of these steps down the tree. Rewinding collects
 * the begun tweens of the whole tree and undoes them from the latest to the earliest.
 */
#include "platform/tween/Timeline.h"

#include "platform/tween/Root.h"

namespace tween {

Timeline::~Timeline() {
    // Others may still hold a child, whose plain pointer to this timeline would dangle.
    for (const AnimationPtr& child : _children)
        child->_parent = nullptr;
}

void Timeline::init() {
    // A new timeline belongs to Root at first; adding it to another timeline moves it there.
    Root::current().take(shared(this));
}

void Timeline::onDispose() {
    for (const AnimationPtr& child : std::vector(_children))
        child->kill();
}

double Timeline::length() const {
    double end = 0;
    for (const AnimationPtr& child : _children)
        end = std::max(end, child->_place + child->wholeLength());
    return end;
}

void Timeline::add(const std::vector<AnimationPtr>& children, const Place& place) {
    // Taken before the loop, so that the children don't push each other back.
    const double moment = place.from(length());
    for (const AnimationPtr& child : children) {
        // A child has one parent at a time, and moving it doesn't end it.
        if (child->_parent) std::erase(child->_parent->_children, child);
        child->_parent = this;
        child->_place = moment;
        child->_joinsAt = moment;
        _children.push_back(child);
        // A disposed timeline accepts no living children.
        if (disposed()) child->kill();
    }
}

void Timeline::call(Callback<> function, const Place& place) {
    add(make<Call>(0, std::move(function)), place);
}

void Timeline::set(const ObjectPtr& target, const Ends& values, const Place& place) {
    add(make<Tween>(target, 0, values), place);
}

void Timeline::wait(double seconds, const Place& place) {
    add(make<Tween>(nullptr, seconds, Ends{}), place);
}

void Timeline::remove(const AnimationPtr& child) {
    if (!child || child->_parent != this) return;
    child->kill();
    child->_parent = nullptr;
    // The copy stays intact even if child refers to an element of the list that is being erased.
    std::erase(_children, AnimationPtr(child));
}

void Timeline::rewind() {
    if (disposed()) return;
    restoreTargets();
    enter(0);
    // The parent admits it again from its present time, not from the place it had before.
    if (_parent) _joinsAt = _parent->time();
    pause();
}

void Timeline::restart() {
    rewind();
    play();
}

void Timeline::jumpTo(double seconds) {
    if (isOver()) return;
    // Callbacks on the way may drop the last other reference.
    const auto self = shared(this);
    const bool wasPaused = std::exchange(_isPaused, false);
    if (_joinsAt) enter(0);
    if (!isRunning()) _wait = 0;
    // Seconds count in this timeline's own time: from 1 to 3 at a timeScale of 2 takes an advance
    // of 1. A target that lies behind gives 0.
    advance(std::max(0.0, (seconds - (isRunning() ? time() : 0)) / timeScale));
    if (wasPaused) pause();
}

// With 0.5 to go and moments due after 0.2 and 0.4, it passes 0.2, 0.2 and then the remaining 0.1.
// The next moment is asked for anew each time, because callbacks may add, remove or end children.
void Timeline::advance(double seconds) {
    admitInside();
    for (;;) {
        const double next = untilNext();
        if (next > seconds + SAME_MOMENT / 2) break;
        const double passing = std::clamp(next, 0.0, seconds);
        pass(passing);
        seconds -= passing;
        // What joined late is past its moments: those come first that should have come first.
        const double within = std::min(next, 0.0) + SAME_MOMENT;
        // Ends come before beginnings, so that a tween starting where another stops reads the
        // finished value.
        meet(Change::END, within);
        meet(Change::BEGIN, within);
    }
    pass(seconds);
    Animation::show();
}

void Timeline::admitInside() {
    for (const AnimationPtr& child : _children) {
        // A child that joined at 1.5 enters with 0.5 when the time is already 2.
        if (child->_joinsAt && isRunning()) child->enter(time() - *child->_joinsAt);
        child->admitInside();
    }
}

void Timeline::beginRun() {
    // Later runs must find the values that the first one found.
    if (currentRun() > 0) restoreTargets();
    for (const AnimationPtr& child : _children)
        child->enter(time() - child->_place);
}

void Timeline::restoreTargets() {
    std::vector<std::shared_ptr<Tween>> tweens;
    collectBegun(tweens);
    // The earliest start must be written last: if one tween took x from 0 and a later one from 50,
    // x becomes 50 and then 0.
    std::sort(tweens.begin(), tweens.end(),
              [](const auto& a, const auto& b) { return a->_begun > b->_begun; });
    for (const auto& tween : tweens)
        tween->restore(tweens);
    for (const auto& tween : tweens)
        tween->_begun = 0;
}

void Timeline::collectBegun(std::vector<std::shared_ptr<Tween>>& tweens) const {
    for (const AnimationPtr& child : _children)
        if (const auto timeline = std::dynamic_pointer_cast<Timeline>(child))
            timeline->collectBegun(tweens);
        else if (const auto tween = std::dynamic_pointer_cast<Tween>(child); tween && tween->_begun)
            tweens.push_back(tween);
}

template <class Function>
void Timeline::forEach(Function function) {
    // Callbacks may add and remove children.
    for (std::size_t i = 0; i < _children.size(); ++i)
        function(*AnimationPtr(_children[i]));
}

void Timeline::showRun() {
    forEach([](Animation& child) { child.show(); });
}

void Timeline::meetInside(Change change, double within) {
    forEach([&](Animation& child) { child.meet(change, within); });
}

void Timeline::passInside(double seconds) {
    for (const AnimationPtr& child : _children)
        child->pass(seconds);
}

double Timeline::untilNextInside() const {
    double next = NEVER;
    for (const AnimationPtr& child : _children)
        next = std::min(next, child->untilNext());
    return next;
}

bool Timeline::isBusyInside() const {
    return std::any_of(_children.begin(), _children.end(),
                       [](const AnimationPtr& child) { return !child->isOver(); });
}

bool Timeline::actsOn(const std::function<bool(const Object&)>& isMeant) const {
    return Animation::actsOn(isMeant) ||
           std::any_of(_children.begin(), _children.end(),
                       [&](const AnimationPtr& child) { return child->actsOn(isMeant); });
}

}

/*
 * Turns finger places into content positions, and after release carries the content on until it
 * rests. While held, follow() sets the position directly and advance() only measures the speed
 * through track(). After letGo(), advance() cuts the time into short steps: glide() slows the
 * content inside its range, and swingBack() takes over beyond an end. The position is worked out
 * here and handed to the container by moveAlong().
 */
#include "platform/controls/ScrollMotion.h"

#include "platform/controls/ScrollContainer.h"

#include <cmath>

namespace controls {

namespace {

constexpr double FRICTION = 2;     // share of the speed that a second takes, continuously
constexpr double SPRING = 14;      // of the ends; larger is stiffer
constexpr double REST = 15;        // pixels a second
constexpr double SMOOTHING = 0.04; // seconds
constexpr double STEP = 1.0 / 60;
constexpr double GIVE = 0.55;

/// Beyond an end the content follows less and less, and never farther than the view is long.
double resisted(double pull, double view) {
    // With a view of 100, a pull of 100 shows as 100 * (1 - 1 / 1.55), about 35.5 pixels. A view
    // without length gives 0, which avoids the division.
    return view > 0 ? std::copysign((1 - 1 / (std::abs(pull) * GIVE / view + 1)) * view, pull) : 0;
}

double unresisted(double excess, double view) {
    // The inverse of resisted() has no finite answer at a share of 1, so the share stops at 0.99.
    const double share = std::min(std::abs(excess) / std::max(view, 1.0), 0.99);
    return std::copysign((1 / (1 - share) - 1) * view / GIVE, excess);
}

}

double ScrollMotion::excess(double position) const {
    const double maximum = _container.lock()->_maximum[_axis];
    return position < 0 ? position : std::max(0.0, position - maximum);
}

void ScrollMotion::grip(double finger) {
    const auto container = _container.lock();
    _isHeld = true;
    _position = _lastPosition = container->_position[_axis];
    const double over = excess(_position);
    // An overshoot on the screen is already resisted, so it is stretched back first. Otherwise
    // follow() would resist it twice and the content would jump when gripped.
    _gripped = finger + _position - over + unresisted(over, container->view(_axis));
}

void ScrollMotion::follow(double finger) {
    const auto container = _container.lock();
    const double wanted = _gripped - finger, over = excess(wanted);
    _position = wanted - over + resisted(over, container->view(_axis));
    container->moveAlong(_axis, _position);
}

void ScrollMotion::letGo(double velocity) {
    _isHeld = false;
    _velocity = velocity;
    _position = _container.lock()->_position[_axis];
}

void ScrollMotion::advance(double seconds) {
    if (_isHeld) return track(seconds);
    // A long frame is cut up so that crossing an end is noticed soon: 0.04 seconds become two
    // whole steps and a remainder.
    for (; seconds > 0 && !_isOver; seconds -= STEP)
        glide(std::min(seconds, STEP));
    const auto container = _container.lock();
    container->moveAlong(_axis, _position);
    if (_isOver) container->onMotionOver(*this);
}

void ScrollMotion::track(double seconds) {
    if (seconds <= 0) return;
    const double speed = (_position - std::exchange(_lastPosition, _position)) / seconds;
    // At 1/60 second the new speed weighs about 0.42, so a resting finger brings 1200 down to
    // about 700 in one frame.
    _velocity += (speed - _velocity) * std::min(1.0, seconds / SMOOTHING);
}

void ScrollMotion::glide(double seconds) {
    if (const double over = excess(_position)) return swingBack(over, seconds);
    const double slowed = _velocity * std::exp(-FRICTION * seconds);
    // This is the exact distance under exponential slowing, so it doesn't depend on the step. A
    // speed of 1000 slowed to 15 covers 492.5 pixels.
    _position += (_velocity - slowed) / FRICTION;
    _velocity = slowed;
    // Slowness alone isn't enough: beyond an end the motion must go on, so that the next step can
    // swing back.
    _isOver = std::abs(_velocity) < REST && excess(_position) == 0;
}

void ScrollMotion::swingBack(double over, double seconds) {
    const double end = _position - over;
    // A critically damped spring, solved exactly. From 100 pixels out and at rest, a step of 1/60
    // second leaves about 97.7, moving back at about 259 pixels a second.
    const double pull = _velocity + SPRING * over, decay = std::exp(-SPRING * seconds);
    const double next = (over + pull * seconds) * decay;
    _velocity = (pull - SPRING * (over + pull * seconds)) * decay;
    // A change of sign means the end was passed, and the content stops there instead of swinging
    // through. Otherwise it must be both near and slow.
    const bool isBack = next * over <= 0 || (std::abs(next) < 0.5 && std::abs(_velocity) < REST);
    _position = isBack ? end : end + next;
    _isOver = isBack;
}

}

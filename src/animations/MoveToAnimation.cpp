/*
 * Moves an object to a point and, if asked, back again with a second tween that starts when the
 * first is done.
 */
#include "animations/MoveToAnimation.h"

MoveToAnimation::MoveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                                 Callback<> callBack, std::string_view transition, double delay,
                                 int repeatCount, bool reverseTransition)
    : BasicAnimation(target, duration, transition, {}, reverseTransition ? 0 : delay) {
    _tween->animate(lattice::X, x);
    _tween->animate(lattice::Y, y);
    if (!reverseTransition) {
        _tween->onComplete = std::move(callBack);
        return;
    }
    _wayBack = make<lattice::Tween>(target, duration, transition);
    // The way back leads to where the target stood at construction, cut to whole pixels: 10.7
    // becomes 10.
    _wayBack->animate(lattice::X, std::trunc(target->x()));
    _wayBack->animate(lattice::Y, std::trunc(target->y()));
    _wayBack->delay = duration;
    if (repeatCount == 1) _wayBack->onComplete = std::move(callBack);
    for (const auto& tween : {_tween, _wayBack}) {
        tween->repeatCount = repeatCount;
        // With duration 1 and delay 0.5, out again comes at 2.5, half a second after the return.
        tween->repeatDelay = duration + delay;
    }
}

void MoveToAnimation::init() {
    BasicAnimation::init();
    if (_wayBack) run(std::exchange(_wayBack, nullptr));
}

/*
 * Builds a pulse from two tweens on the same target, which are started together and kept apart by
 * the second one's delay alone.
 */
#include "animations/HighlightAnimation.h"

HighlightAnimation::HighlightAnimation(const lattice::DisplayObjectPtr& target, double duration,
                                       int repeatCount, double delay, Callback<> callBack,
                                       bool reverseTransition)
    : _first(make<lattice::Tween>(target, duration, reverseTransition ? "easeOut" : "easeIn")),
      _second(make<lattice::Tween>(target, duration, reverseTransition ? "easeIn" : "easeOut")) {
    for (const auto& tween : {_first, _second}) {
        tween->repeatCount = repeatCount;
        // Each tween also waits while the other runs. With duration 0.3 and delay 0.5 both pause
        // 0.8, so the rest between pulses is 0.5.
        tween->repeatDelay = duration + (delay < 0 ? duration : delay);
    }
    _second->delay = duration;
    _second->onComplete = std::move(callBack);
}

void HighlightAnimation::init() {
    IAnimation::init();
    run(std::exchange(_first, nullptr));
    run(std::exchange(_second, nullptr));
}

void HighlightAnimation::animate(const tween::Property& property, double firstValue, double secondValue) {
    _first->animate(property, firstValue);
    _second->animate(property, secondValue);
}

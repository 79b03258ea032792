/*
 * Pulses some properties of an object between two values. The base class owns two tweens with the
 * same rhythm; a subclass chooses the properties by calling animate() in its constructor, and
 * init() then sends both tweens off. The second value is where the target is left, whatever it had
 * before.
 */
#pragma once

#include "animations/IAnimation.h"

/// A pulse: to the first values, back to the second, and a rest as long as the delay (-1: as the duration).
class HighlightAnimation : public IAnimation {
public:
    HighlightAnimation(const lattice::DisplayObjectPtr& target, double duration, int repeatCount = 0,
                       double delay = -1, Callback<> callBack = {}, bool reverseTransition = false);

protected:
    void init() override;
    // To be called before init(), which empties both pointers. One call covers one property, so an
    // even scale takes two.
    void animate(const tween::Property& property, double firstValue, double secondValue);

private:
    lattice::TweenPtr _first, _second; // until they run
};

class ScaleHighlightAnimation : public HighlightAnimation {
public:
    // Pulses once unless told otherwise, while the base repeats without end by default.
    ScaleHighlightAnimation(const lattice::DisplayObjectPtr& target, double duration,
                            double scaleValue1 = 1.5, double scaleValue2 = 1, int repeatCount = 1,
                            double delay = -1, Callback<> callBack = {})
        : HighlightAnimation(target, duration, repeatCount, delay, std::move(callBack)) {
        animate(lattice::SCALE_X, scaleValue1, scaleValue2);
        animate(lattice::SCALE_Y, scaleValue1, scaleValue2);
    }
};

class FadeHighlightAnimation : public HighlightAnimation {
public:
    // Runs without end by default, and with the transitions swapped: easeOut on the way to the
    // first value, easeIn on the way to the second.
    FadeHighlightAnimation(const lattice::DisplayObjectPtr& target, double duration, double delay = -1,
                           double fadeValue1 = 0.2, double fadeValue2 = 0.8, int repeatCount = 0,
                           Callback<> callBack = {}, bool reverseTransition = true)
        : HighlightAnimation(target, duration, repeatCount, delay, std::move(callBack), reverseTransition) {
        animate(lattice::ALPHA, fadeValue1, fadeValue2);
    }
};

class ScaleFadeHighlightAnimation : public HighlightAnimation {
public:
    // Scale and alpha share the two tweens, so they turn round at the same moment.
    ScaleFadeHighlightAnimation(const lattice::DisplayObjectPtr& target, double duration,
                                double scaleValue1 = 1.5, double scaleValue2 = 1, double fadeValue1 = 1.5,
                                double fadeValue2 = 1, int repeatCount = 1, double delay = -1,
                                Callback<> callBack = {})
        : HighlightAnimation(target, duration, repeatCount, delay, std::move(callBack)) {
        animate(lattice::SCALE_X, scaleValue1, scaleValue2);
        animate(lattice::SCALE_Y, scaleValue1, scaleValue2);
        animate(lattice::ALPHA, fadeValue1, fadeValue2);
    }
};

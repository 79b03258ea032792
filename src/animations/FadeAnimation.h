/*
 * Brings an object's alpha to a given value, once or repeatedly, with the in and out forms fixing
 * that value at 1 and 0. The tween made by the base is completed in the constructor, before init()
 * gives it away.
 */
#pragma once

#include "animations/BasicAnimation.h"

class FadeAnimation : public BasicAnimation {
public:
    /// Without a repeat delay of its own (-1) each pause is as long as the fade and its delay together.
    FadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double fadeValue,
                  Callback<> callBack = {}, std::string_view transition = "linear", double delay = 0,
                  int repeatCount = 1, int repeatDelay = -1)
        : BasicAnimation(target, duration, transition, std::move(callBack), delay) {
        _tween->animate(lattice::ALPHA, fadeValue);
        _tween->repeatCount = repeatCount;
        // Pauses of one's own are whole seconds, as the parameter is an int. The other branch
        // keeps fractions: 0.3 and 0.2 give 0.5.
        _tween->repeatDelay = repeatDelay == -1 ? duration + delay : repeatDelay;
    }
};

class FadeInAnimation : public FadeAnimation {
public:
    // The target's alpha isn't set to 0 first; who wants a full fade does that beforehand.
    FadeInAnimation(const lattice::DisplayObjectPtr& target, double duration, Callback<> callBack = {},
                    double delay = 0, int repeatCount = 1, int repeatDelay = -1)
        : FadeAnimation(target, duration, 1, std::move(callBack), "linear", delay, repeatCount, repeatDelay) {
    }
};

class FadeOutAnimation : public FadeAnimation {
public:
    FadeOutAnimation(const lattice::DisplayObjectPtr& target, double duration, Callback<> callBack = {},
                     double delay = 0, int repeatCount = 1, int repeatDelay = -1)
        : FadeAnimation(target, duration, 0, std::move(callBack), "linear", delay, repeatCount, repeatDelay) {
    }
};

/*
 * Moves an object and changes its alpha in one tween, so that both end together. By default it
 * fades out, and the object stays where it is, merely transparent.
 */
#pragma once

#include "animations/BasicAnimation.h"

class MoveFadeAnimation : public BasicAnimation {
public:
    MoveFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                      double alpha = 0, Callback<> callBack = {}, std::string_view transition = "easeIn",
                      double delay = 0)
        : BasicAnimation(target, duration, transition, std::move(callBack), delay) {
        _tween->animate(lattice::X, x);
        _tween->animate(lattice::Y, y);
        _tween->animate(lattice::ALPHA, alpha);
    }
};

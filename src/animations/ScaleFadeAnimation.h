/*
 * Scales an object evenly in both directions and changes its alpha, all in one tween, so that the
 * three values end together. By default the object fades out.
 */
#pragma once

#include "animations/BasicAnimation.h"

class ScaleFadeAnimation : public BasicAnimation {
public:
    ScaleFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double scaleValue,
                       double alpha = 0, Callback<> callBack = {}, std::string_view transition = "easeIn",
                       double delay = 0)
        : BasicAnimation(target, duration, transition, std::move(callBack), delay) {
        _tween->animate(lattice::SCALE_X, scaleValue);
        _tween->animate(lattice::SCALE_Y, scaleValue);
        _tween->animate(lattice::ALPHA, alpha);
    }
};

#pragma once

#include "animations/BasicAnimation.h"

/// The game has no use for this so far; it uses tween::to() with ROTATION.
class RotationAnimation : public BasicAnimation {
public:
    /// Turns without end unless told how often.
    RotationAnimation(const lattice::DisplayObjectPtr& target, double duration, double radians,
                      Callback<> callBack = {}, std::string_view transition = "linear", double delay = 0,
                      int repeatCount = 0)
        : BasicAnimation(target, duration, transition, std::move(callBack), delay) {
        _tween->animate(lattice::ROTATION, radians);
        _tween->repeatCount = repeatCount;
    }
};

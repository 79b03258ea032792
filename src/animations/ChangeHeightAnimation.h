/*
 * Brings an object's height to a new value with one tween. The constructor adds the end value
 * while the base still holds the tween, before init() hands it over.
 */
#pragma once

#include "animations/BasicAnimation.h"

class ChangeHeightAnimation : public BasicAnimation {
public:
    ChangeHeightAnimation(const lattice::DisplayObjectPtr& target, double duration, int newHeight,
                          Callback<> callBack = {}, std::string_view transition = "easeOut", double delay = 0)
        : BasicAnimation(target, duration, transition, std::move(callBack), delay) {
        _tween->animate(lattice::HEIGHT, newHeight);
    }
};

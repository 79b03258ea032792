#pragma once

#include "animations/IAnimation.h"

/// One tween on one object. Subclasses set the end values in their constructor.
class BasicAnimation : public IAnimation {
public:
    BasicAnimation(const lattice::DisplayObjectPtr& target, double duration, std::string_view transition,
                   Callback<> callBack, double delay)
        : _tween(make<lattice::Tween>(target, duration, transition)) {
        _tween->delay = delay;
        _tween->onComplete = std::move(callBack);
    }

protected:
    void init() override {
        IAnimation::init();
        run(std::exchange(_tween, nullptr));
    }

    lattice::TweenPtr _tween; // until it runs
};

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
        lattice::juggler().add(_tween);
    }
    void onDispose() override {
        lattice::juggler().remove(_tween);
        IAnimation::onDispose();
    }

    std::shared_ptr<lattice::Tween> _tween;
};

/*
 * Steps a list of animations forward and drops those that are over. Delayed and repeated calls are
 * animations too, so they share the list and its order. Animations may add or remove others during
 * a step: additions go to the end and wait, while removals leave a null that advance() sweeps out
 * last.
 */
#include "platform/lattice/Juggler.h"

#include "platform/lattice/Tween.h"

namespace lattice {

namespace {

class DelayedCall : public Animation {
public:
    DelayedCall(const Object* owner, double seconds, std::function<void()> call, int times)
        : _hasOwner(owner), _life(owner ? owner->life() : 0), _seconds(seconds), _remaining(seconds),
          _call(std::move(call)), _times(times) {
        if (owner) _owner = owner->weak_from_this();
    }

    void advance(double seconds) override {
        _remaining -= seconds;
        if (_remaining > 0) return;
        // Carries the overshoot over: with an interval of 1, a step of 1.3 leaves 0.7 to wait. A
        // step of 3 leaves 0, so missed calls are not made up within one step.
        _remaining = std::max(0.0, _remaining + _seconds);
        // Counted before the call, so the last call finds it over already.
        if (_times > 0 && --_times == 0) _isDone = true;
        _call();
    }
    bool isOver() const override {
        if (_isDone || !_hasOwner) return _isDone;
        const auto owner = _owner.lock();
        return !owner || owner->disposed() || owner->life() != _life;
    }

private:
    std::weak_ptr<const Object> _owner;
    // An expired pointer alone can't tell an owner that is gone from none at all.
    bool _hasOwner;
    std::uint32_t _life;
    double _seconds, _remaining;
    std::function<void()> _call;
    int _times;
    bool _isDone = false;
};

}

void Juggler::add(AnimationPtr animation) {
    if (!animation || std::find(_animations.begin(), _animations.end(), animation) != _animations.end())
        return;
    _animations.push_back(std::move(animation));
}

void Juggler::remove(const AnimationPtr& animation) {
    if (!animation) return;
    const auto found = std::find(_animations.begin(), _animations.end(), animation);
    if (found == _animations.end()) return;
    // Erasing here would shift the places that advance() is still counting through.
    if (_isAdvancing)
        found->reset();
    else
        _animations.erase(found);
}

bool Juggler::contains(const AnimationPtr& animation) const {
    // Null marks removed places during a step, so a null must not be searched for.
    return animation && !animation->isOver() &&
           std::find(_animations.begin(), _animations.end(), animation) != _animations.end();
}

void Juggler::removeTweens(const Object* target) {
    // Goes backwards, so that erasing one doesn't make the loop skip its neighbour.
    for (std::size_t i = _animations.size(); i-- > 0;)
        if (const auto tween = std::dynamic_pointer_cast<Tween>(_animations[i]);
            tween && tween->target().get() == target)
            remove(tween);
}

AnimationPtr Juggler::delayCall(const Object* owner, double seconds, std::function<void()> call) {
    return repeatCall(owner, seconds, std::move(call), 1);
}

AnimationPtr Juggler::repeatCall(const Object* owner, double seconds, std::function<void()> call, int times) {
    auto delayed = std::make_shared<DelayedCall>(owner, seconds, std::move(call), times);
    _animations.push_back(delayed);
    return delayed;
}

void Juggler::advance(double seconds) {
    // An animation that advances its own clock again has no effect.
    if (_isAdvancing) return;
    _isAdvancing = true;
    for (std::size_t i = 0, count = _animations.size(); i < count; ++i) {
        // A copy, because the animation may remove itself or make the list grow while it runs.
        const AnimationPtr animation = _animations[i];
        if (!animation) continue;
        if (!animation->isOver()) runContained([&] { animation->advance(seconds); });
        if (animation->isOver()) remove(animation);
    }
    _isAdvancing = false;
    std::erase(_animations, nullptr);
}

}

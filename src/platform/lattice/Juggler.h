#pragma once

#include "platform/lattice/Types.h"

#include <functional>

namespace lattice {

/// The frame clock. Keeps what it moves alive; what belongs to a disposed object ends by itself.
/// Animations advance in the order in which they were added; one added during a step starts with the next.
class Juggler {
public:
    void add(AnimationPtr animation);
    /// Ends anything at once, without completing it; harmless for what is not there.
    void remove(const AnimationPtr& animation);
    bool contains(const AnimationPtr& animation) const;
    /// All of this clock's tweens that animate the object. Those of tween::to() end with tween::killTweens().
    void removeTweens(const Object* target);

    /// Calls after so many seconds, in the next step at the earliest. Nothing happens once the owner is
    /// disposed; without an owner the call always comes. What comes back is for remove().
    AnimationPtr delayCall(const Object* owner, double seconds, std::function<void()> call);
    /// Calls every so many seconds; 0 times is for ever.
    AnimationPtr repeatCall(const Object* owner, double seconds, std::function<void()> call, int times = 0);

    void advance(double seconds);

private:
    std::vector<AnimationPtr> _animations; // null where one was removed during a step
    bool _isAdvancing = false;
};

/// The current layer's clock. Without a layer, one that stands still.
Juggler& juggler();

}

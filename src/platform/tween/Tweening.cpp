/*
 * Offers the program plain functions over the one Root and the list of all tweens. Root holds what
 * to and delayedCall create, so the caller may drop the result, but must keep it while the
 * animation is paused, or Root lets it go.
 */
#include "platform/tween/Tweening.h"

#include "platform/tween/Root.h"

namespace tween {

AnimationPtr to(const ObjectPtr& target, double seconds, const Ends& ends, const Options& options) {
    const auto tween = make<Tween>(target, seconds, ends, options);
    Root::current().take(tween);
    if (seconds <= 0 && options.delay <= 0) tween->writeAtOnce();
    return tween;
}

AnimationPtr delayedCall(double seconds, Callback<> function, const Object* owner) {
    const auto call = make<Call>(seconds, std::move(function));
    call->setOwner(owner);
    Root::current().take(call);
    return call;
}

void step(double seconds) {
    Root::current().step(seconds);
}

void pauseAll() {
    // A flag of Root alone; the children's own pauses aren't touched.
    Root::current().isResting = true;
}

void resumeAll() {
    Root::current().isResting = false;
}

void killTweens(const Object* target) {
    // Tweens without a target, such as those that fill a wait, would match null.
    if (target) Tween::killAllOf(target);
}

void killTimelinesAndCalls(const std::function<bool(const Object&)>& isSpared) {
    Root::current().killTimelinesAndCalls(isSpared);
}

void killAll() {
    Root::current().killAll();
}

}

/*
 * Makes ready tweens for the common movements and puts them on the frame clock. Each public
 * function names its end values and its usual transition; start() does the rest, letting the
 * caller's Motion override the defaults. The tween is returned so that the caller can take it off
 * the clock again.
 */
#include "animations/shortcuts.h"

#include "platform/lattice/Juggler.h"

namespace {

using Ends = std::initializer_list<std::pair<tween::Property, double>>;

// The list behind ends lasts just for the call, so it must not be kept.
lattice::TweenPtr start(const lattice::DisplayObjectPtr& target, double duration,
                        std::string_view usualTransition, const Ends& ends, const Motion& motion) {
    const auto tween = make<lattice::Tween>(target, duration,
                                            motion.transition.empty() ? usualTransition : motion.transition);
    for (const auto& [property, value] : ends)
        tween->animate(property, value);
    tween->delay = motion.delay;
    tween->reverse = motion.reverse;
    // There and back are two runs of the tween, so 1 becomes 2 and 3 becomes 6. Endless stays
    // endless, as 0 doubled is 0.
    tween->repeatCount = motion.reverse ? 2 * motion.repeatCount : motion.repeatCount;
    // Any negative value means the default: duration 0.3 and delay 0.2 give a pause of 0.5.
    tween->repeatDelay = motion.repeatDelay < 0 ? duration + motion.delay : motion.repeatDelay;
    tween->onComplete = motion.onComplete;
    lattice::juggler().add(tween);
    return tween;
}

}

lattice::TweenPtr fadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double fadeValue,
                                const Motion& motion) {
    return start(target, duration, "linear", {{lattice::ALPHA, fadeValue}}, motion);
}

lattice::TweenPtr moveFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                                    double alpha, const Motion& motion) {
    return start(target, duration, "easeIn", {{lattice::X, x}, {lattice::Y, y}, {lattice::ALPHA, alpha}},
                 motion);
}

lattice::TweenPtr scaleFadeAnimation(const lattice::DisplayObjectPtr& target, double duration,
                                     double scaleValue, double alpha, const Motion& motion) {
    return start(target, duration, "easeIn",
                 {{lattice::SCALE_X, scaleValue}, {lattice::SCALE_Y, scaleValue}, {lattice::ALPHA, alpha}},
                 motion);
}

lattice::TweenPtr moveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                                  const Motion& motion) {
    return start(target, duration, "easeOut", {{lattice::X, x}, {lattice::Y, y}}, motion);
}

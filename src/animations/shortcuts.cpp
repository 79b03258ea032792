#include "animations/shortcuts.h"

#include "animations/FadeAnimation.h"
#include "animations/MoveFadeAnimation.h"
#include "animations/ScaleFadeAnimation.h"

void fadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double fadeValue,
                   Callback<> callBack, std::string_view transition, double delay, int repeatCount,
                   int repeatDelay) {
    make<FadeAnimation>(target, duration, fadeValue, std::move(callBack), transition, delay, repeatCount,
                        repeatDelay);
}

void moveFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y, double alpha,
                       Callback<> callBack, std::string_view transition, double delay) {
    make<MoveFadeAnimation>(target, duration, x, y, alpha, std::move(callBack), transition, delay);
}

void scaleFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double scaleValue,
                        double alpha, Callback<> callBack, std::string_view transition, double delay) {
    make<ScaleFadeAnimation>(target, duration, scaleValue, alpha, std::move(callBack), transition, delay);
}

void moveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                     Callback<> callBack, std::string_view transition, double delay, int repeatCount,
                     bool reverseTransition) {
    const auto tween = make<lattice::Tween>(target, duration, transition);
    tween->animate(lattice::X, x);
    tween->animate(lattice::Y, y);
    tween->delay = delay;
    tween->reverse = reverseTransition;
    tween->repeatCount = reverseTransition ? 2 * repeatCount : repeatCount;
    tween->repeatDelay = reverseTransition ? duration + delay : 0;
    tween->onComplete = std::move(callBack);
    lattice::juggler().add(tween);
}

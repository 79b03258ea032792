/*
 * Moves a set of numbers from start to end values as time is fed in through advance(). The first
 * call sets the clock below zero by the delay; once it reaches zero, begin() reads the start
 * values and write() sets the eased ones. One call can cross several runs, because the time left
 * over after a run is carried into the next. Callbacks may end the tween or dispose of its target,
 * so isOver() is asked again after they have run.
 */
#include "platform/lattice/Tween.h"

#include <cmath>

namespace lattice {

Tween::Tween(ObjectPtr target, double seconds, tween::Ease ease)
    : _target(std::move(target)), _seconds(std::max(0.0, seconds)), _ease(std::move(ease)) {}

void Tween::animate(const tween::Property& property, double end) {
    if (!_target) throw Error("A tween of a property needs a target");
    Object* target = _target.get();
    animate([=] { return property.get(*target); }, [=](double value) { property.set(*target, value); }, end);
}

void Tween::animate(std::function<double()> get, std::function<void(double)> set, double end) {
    _animated.push_back({std::move(get), std::move(set), 0, end});
}

double Tween::progress() const {
    if (!_hasBegun) return 0;
    return _seconds > 0 ? std::clamp(_time / _seconds, 0.0, 1.0) : 1;
}

bool Tween::isOver() const {
    return _isOver || disposed() || (_target && _target->disposed());
}

void Tween::begin() {
    _hasBegun = true;
    if (onStart) onStart();
    for (Animated& number : _animated)
        number.start = number.get();
}

void Tween::write(double progress) {
    // _runs counts finished runs, so the second run sees 1 and goes backwards.
    const bool isBackwards = reverse && _runs % 2 == 1;
    const double share = _ease(isBackwards ? 1 - progress : progress);
    const bool isAtEnd = progress == 1;
    for (const Animated& number : _animated) {
        double value = number.start + (number.end - number.start) * share;
        // An easing curve or rounding may miss the end slightly, so the last write of a run sets
        // the exact value.
        if (isAtEnd) value = isBackwards ? number.start : number.end;
        number.set(wholeNumbers ? std::round(value) : value);
    }
    if (onUpdate) onUpdate();
}

void Tween::advance(double seconds) {
    if (!_isWaiting && !_hasBegun) {
        _isWaiting = true;
        _time = -delay;
    }
    _time += seconds;
    while (!isOver() && _time >= 0) {
        // A run that has just begun by the clock still gets its first moment written.
        if (!_hasBegun) begin();
        if (isOver()) return;
        if (_time < _seconds) return write(_time / _seconds);

        write(1);
        if (isOver()) return;
        const double rest = _time - _seconds;
        ++_runs;
        if (repeatCount > 0 && _runs >= repeatCount) {
            _isOver = true;
            if (onComplete) onComplete();
            return;
        }
        // With 0.1 s left over and a repeatDelay of 0.5, the clock stands at -0.4 and the loop
        // ends until that has passed.
        _time = rest - repeatDelay;
        if (onRepeat) onRepeat();
        if (_seconds <= 0 && repeatDelay <= 0) return; // else an endless run of no length would never return
    }
}

}

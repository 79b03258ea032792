/*
 * Takes an animation through waiting, running and over. Within a frame, pass moves its time on,
 * meet ends or begins the runs whose moment has come, and show displays where it stands. Seconds
 * from the parent are multiplied by timeScale on the way in and divided by it on the way out.
 */
#include "platform/tween/Animation.h"

#include "platform/tween/Root.h"

namespace tween {

void Animation::play() {
    _isPaused = false;
    if (!_parent && !isOver()) Root::current().take(shared(this));
}

void Animation::setOwner(const Object* owner) {
    _owner.reset();
    if (owner) _owner.emplace(owner);
}

double Animation::wholeLength() const {
    const int counted = std::max(runs, 1);
    // A delay of 1 and two runs of 3 with 0.5 between them take 7.5 seconds, or 3.75 at a
    // timeScale of 2.
    return (delay + counted * length() + (counted - 1) * runDelay) / timeScale;
}

bool Animation::actsOn(const std::function<bool(const Object&)>& isMeant) const {
    const auto owner = _owner ? _owner->lock() : nullptr;
    return owner && isMeant(*owner);
}

void Animation::enter(double late) {
    _joinsAt.reset();
    _phase = Phase::WAITING;
    _wait = delay - late * timeScale;
    _time = 0;
    _run = 0;
}

double Animation::untilNext() const {
    if (isStill()) return NEVER;
    const double own = _phase == Phase::WAITING ? _wait : std::min(untilRunEnds(), untilNextInside());
    return own / timeScale;
}

void Animation::pass(double seconds) {
    if (isStill()) return;
    seconds *= timeScale;
    if (_phase == Phase::WAITING) {
        _wait -= seconds;
        return;
    }
    passInside(seconds);
    // A timeline whose last part is paused waits for it at its end.
    _time = std::max(_time, std::min(_time + seconds, length()));
}

void Animation::meet(Change change, double within) {
    if (isStill()) return;
    within *= timeScale;
    if (change == Change::BEGIN && _phase == Phase::WAITING) {
        if (_wait > within) return;
        _phase = Phase::RUNNING;
        // A wait of -0.2 means the run is 0.2 late, so it starts at 0.2.
        _time = -_wait;
        beginRun();
    }
    if (_phase == Phase::RUNNING) meetInside(change, within);
    // What takes no time ends as it begins, so that the next one finds its work done.
    if (_phase == Phase::RUNNING && !isStill() && untilRunEnds() <= within) finishRun();
}

void Animation::finishRun() {
    const double late = _time - length();
    endRun();
    if (!isRunning() || isOver()) return; // a callback ended it or sent it back
    ++_run;
    // An endless animation that takes no time stops after one run, as it would otherwise repeat
    // within the same moment.
    const bool isLast = runs > 0 ? _run >= runs : length() + runDelay <= 0;
    if (!isLast) {
        _phase = Phase::WAITING;
        _wait = runDelay - late;
        return;
    }
    _phase = Phase::OVER;
    // The copy stays whole if the callback replaces onComplete.
    const Callback<> complete = onComplete;
    runContained([&] { complete(); });
}

void Animation::show() {
    if (!isStill() && _phase == Phase::RUNNING) showRun();
}

}

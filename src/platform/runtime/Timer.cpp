/*
 * Keeps weak references to started timers in one list, which fireDue() walks to run those whose
 * time has come and untilNext() walks for the nearest time. Stopping only clears a flag; the entry
 * goes at the next fireDue() or when the timer starts again. The list keeps no timer alive.
 */
#include "platform/runtime/Timer.h"

#include "platform/runtime/Clock.h"

#include <algorithm>
#include <limits>

namespace runtime {

namespace {

std::vector<std::weak_ptr<Timer>> started;

}

void Timer::start() {
    if (_isRunning || disposed()) return;
    _isRunning = true;
    _due = Clock::exactTicks() + _delay;
    const std::weak_ptr<Timer> self = shared(this);
    // Compares owners, so that a stopped timer that starts again isn't listed twice.
    const auto isSelf = [&](const auto& other) {
        return !other.owner_before(self) && !self.owner_before(other);
    };
    std::erase_if(started, isSelf);
    started.push_back(self);
}

void Timer::fireDue() {
    const double now = Clock::exactTicks();
    std::vector<std::shared_ptr<Timer>> due;
    std::erase_if(started, [&](const std::weak_ptr<Timer>& held) {
        const auto timer = held.lock();
        if (!timer || !timer->_isRunning) return true;
        if (timer->_due <= now) due.push_back(timer);
        return false;
    });
    std::stable_sort(due.begin(), due.end(), [](const auto& a, const auto& b) { return a->_due < b->_due; });

    // Work may start timers here, since this loop walks `due` and not `started`.
    for (const auto& timer : due) {
        if (!timer->_isRunning || timer->_due > now) continue; // stopped or started anew by one before it
        timer->_isRunning = timer->_mode == Mode::REPEATING;
        timer->_due += timer->_delay;
        // Due at 100 with a delay of 50 but fired at 180, it would be due at 150, already past, so
        // it gets 230.
        if (timer->_due <= now) timer->_due = now + timer->_delay;
        runContained([&] { timer->_work(); });
    }
}

double Timer::untilNext() {
    double next = std::numeric_limits<double>::infinity();
    for (const auto& held : started)
        if (const auto timer = held.lock(); timer && timer->_isRunning) next = std::min(next, timer->_due);
    return next - Clock::exactTicks();
}

}

/*
 * A repeating timer adds up the ticks gone by, and each second of them gives one reading of the
 * clock and one event, once ticking was started.
 */
#include "utils/timing/Timekeeper.h"

#include "platform/runtime/Clock.h"

namespace {

constexpr double REGULATION = 50;     // milliseconds between two looks at the counter
constexpr std::int64_t PERIOD = 1000; // and between two ticks

}

void Timekeeper::init() {
    _lastReading = runtime::Clock::ticks();
    _regulator = make<runtime::Timer>(REGULATION, guard(this, [this] { regulate(); }),
                                      runtime::Timer::Mode::REPEATING);
    _regulator->start();
}

void Timekeeper::regulate() {
    const std::int64_t reading = runtime::Clock::ticks();
    _accumulated += reading - std::exchange(_lastReading, reading);
    if (_accumulated <= PERIOD) return;
    // One second is taken off per look: a gap of 3200 ms gives three ticks 50 ms apart, and the
    // rest carries over. Seconds before startTicking() are taken off too and leave no backlog.
    _accumulated -= PERIOD;
    if (_isTicking) setValue(_time + PERIOD);
}

void Timekeeper::setValue(double time) {
    // Not a number equals nothing, itself included, so the first tick gets past this line.
    if (time == _time) return;
    _time = runtime::Clock::now();
    dispatchEvent(CHANGE);
}

void Timekeeper::onDispose() {
    _regulator->dispose();
    EventDispatcher::onDispose();
}

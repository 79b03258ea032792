/*
 * Tells the time either from the device or from steps made by hand. All state lies in the
 * variables below: ticks come from steppedTicks once it is set, else from the steady clock plus
 * skipped. The date is the device's own until setOffset ties it to the ticks.
 */
#include "platform/runtime/Clock.h"

#include <chrono>
#include <cmath>
#include <optional>

namespace runtime {

namespace {

using Milliseconds = std::chrono::duration<double, std::milli>;

const auto START = std::chrono::steady_clock::now();
std::optional<double> steppedTicks;
std::optional<double> setOffset; // from the steady counter to the time since 1970
double skipped = 0;
std::function<void()> onChange = [] {};

double deviceTicks() {
    return Milliseconds(std::chrono::steady_clock::now() - START).count();
}
double deviceNow() {
    return Milliseconds(std::chrono::system_clock::now().time_since_epoch()).count();
}

}

double Clock::exactTicks() {
    return steppedTicks ? *steppedTicks : deviceTicks() + skipped;
}

std::int64_t Clock::ticks() {
    return static_cast<std::int64_t>(exactTicks());
}

double Clock::now() {
    return std::floor(setOffset ? *setOffset + exactTicks() : deviceNow());
}

void Clock::beginSteps() {
    steppedTicks = 0;
}

void Clock::advance(double milliseconds) {
    // The date must be tied to the ticks before they leave the device's pace, or now() would go on
    // with real time.
    if (!setOffset) setNow(deviceNow());
    // The first step starts from the ticks reached so far: 5000 and a step of 16 give 5016, which
    // then stands still.
    steppedTicks = exactTicks() + milliseconds;
    onChange();
}

bool Clock::isStepped() {
    return steppedTicks.has_value();
}

void Clock::setNow(double milliseconds) {
    // At 200 ticks, setting 1000 stores 800; 50 ticks later now() gives 1050.
    setOffset = milliseconds - exactTicks();
    onChange();
}

void Clock::skip(double milliseconds) {
    if (steppedTicks) return advance(milliseconds);
    if (!setOffset) setNow(deviceNow());
    skipped += milliseconds;
    onChange();
}

double Clock::lead() {
    return setOffset ? *setOffset + exactTicks() - deviceNow() : 0;
}

void Clock::setFollower(std::function<void()> follower) {
    onChange = std::move(follower);
}

void Clock::reset() {
    steppedTicks.reset();
    setOffset.reset();
    skipped = 0;
    onChange();
}

}

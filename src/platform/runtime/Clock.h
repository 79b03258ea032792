#pragma once

#include <cstdint>
#include <functional>

namespace runtime {

/// The device's time. Stands still between the steps of a program that is stepped by hand.
class Clock {
public:
    /// Milliseconds since 1970, as the device has them: the player may set them back.
    static double now();
    /// Milliseconds since the program started; they only ever grow.
    static std::int64_t ticks();
    static double exactTicks();

    /// For a program that is stepped from its start: each run counts alike from 0.
    static void beginSteps();
    /// From the first call on the clock runs by these steps alone.
    static void advance(double milliseconds);
    static void setNow(double milliseconds);
    static bool isStepped();
    /// As if so much time had passed, however the clock runs.
    static void skip(double milliseconds);
    /// Milliseconds by which it's ahead of the device.
    static double lead();
    /// Hears of each step and change of the time.
    static void setFollower(std::function<void()> follower);
    /// Back to the device's own time.
    static void reset();
};

}

#pragma once

#include <cstdint>

namespace runtime {

/// The device's time. Stands still between the steps of a program that is stepped by hand.
class Clock {
public:
    /// Milliseconds since 1970, as the device has them: the player may set them back.
    static double now();
    /// Milliseconds since the program started; they only ever grow.
    static std::int64_t ticks();
    static double exactTicks();

    /// From the first call on the clock runs by these steps alone.
    static void advance(double milliseconds);
    static void setNow(double milliseconds);
    /// Back to the device's own time.
    static void reset();
};

}

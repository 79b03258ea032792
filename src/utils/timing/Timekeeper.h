#pragma once

#include "platform/runtime/Timer.h"

/// Reads the device's clock about once a second. After a long frame, or a while in the background, the missed
/// ticks follow each other quickly. Event: "change", after each reading.
class Timekeeper : public EventDispatcher {
public:
    static constexpr auto CHANGE = "change";

    /// Milliseconds since 1970, as last read; not a number before that.
    double getValue() const { return _time; }
    /// Any other than the present value makes it read the clock: it never shows another time than that.
    void setValue(double time);
    void startTicking() { _isTicking = true; }

protected:
    void init() override;
    void onDispose() override;

private:
    void regulate();

    double _time = std::numeric_limits<double>::quiet_NaN();
    bool _isTicking = false;
    std::shared_ptr<runtime::Timer> _regulator;
    std::int64_t _lastReading = 0, _accumulated = 0; // of the time since the program started
};

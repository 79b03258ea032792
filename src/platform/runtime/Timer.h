#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// Calls its work on the main loop, also while frames are suspended. It ends with its last holder.
/// A repeating timer that was held up fires once, late, not once for each missed time.
class Timer : public Object {
public:
    enum class Mode { ONCE, REPEATING };
    Timer(double delayInMilliseconds, Callback<> work, Mode mode = Mode::ONCE)
        : _delay(delayInMilliseconds), _work(std::move(work)), _mode(mode) {}

    /// Does nothing while it runs.
    void start();
    void stop() { _isRunning = false; }
    /// Counts the whole delay again.
    void restart() {
        stop();
        start();
    }
    bool isRunning() const { return _isRunning; }

    double delay() const { return _delay; }

    /// Calls those that are due, in the order of their times. The main loop does this.
    static void fireDue();
    /// Milliseconds until the next one is due; infinite without one.
    static double untilNext();

protected:
    void onDispose() override { stop(); }

private:
    double _delay, _due = 0;
    Callback<> _work;
    Mode _mode;
    bool _isRunning = false;
};

}

#pragma once

#include "platform/core/Callback.h"

#include <memory>

namespace core {

/// Calls back once everything that was started has ended, also when nothing was:
///
///     AllDone landed(callback);
///     for (auto& gem : gems) fall(gem, landed.expect());
///     landed.close();
class AllDone {
public:
    explicit AllDone(Callback<> onAllDone) : _state(std::make_shared<State>(std::move(onAllDone))) {}

    /// One more; what comes back reports its end.
    Callback<> expect() {
        ++_state->open;
        return [state = _state] { state->report(); };
    }
    /// No more are coming.
    void close() { _state->report(); }

private:
    struct State {
        explicit State(Callback<> callback) : onAllDone(std::move(callback)) {}
        void report() {
            if (--open == 0) onAllDone();
        }
        Callback<> onAllDone;
        int open = 1;
    };
    std::shared_ptr<State> _state;
};

}

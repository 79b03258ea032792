#pragma once

#include "platform/core/Core.h"

/// A source of the time. Both operations call exactly one of their callbacks.
class ITimeService : public Object {
public:
    virtual void initialize(Callback<> success, Callback<> error) = 0;
    virtual void update(Callback<> success, Callback<> error) = 0;

    /// Milliseconds since 1970 at the last update; −1 before the first.
    double getTimeLastUpdate() const { return _time; }
    void setUpdateTime(double time) { _time = time; }

private:
    double _time = -1;
};

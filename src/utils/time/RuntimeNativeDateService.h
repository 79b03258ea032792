/*
 * Answers inside the call itself; initialize() leaves the time at −1, and update() stores the new
 * time before it calls success.
 */
#pragma once

#include "platform/runtime/Clock.h"
#include "utils/time/ITimeService.h"

/// The device's own clock. It never fails.
class RuntimeNativeDateService : public ITimeService {
public:
    void initialize(Callback<> success, Callback<>) override { success(); }
    void update(Callback<> success, Callback<>) override {
        setUpdateTime(runtime::Clock::now());
        success();
    }
};

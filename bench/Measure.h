#pragma once

#include "platform/runtime/Application.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstdio>
#include <ctime>

/// Times are those of the processor, all threads together, and one core does the drawing: other programs and
/// the number of cores hardly count.

constexpr double FRAME = 1000.0 / 60; // milliseconds

inline double processorMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

inline double millisecondsOf(const std::function<void()>& work) {
    const double begun = processorMilliseconds();
    work();
    return processorMilliseconds() - begun;
}

inline std::shared_ptr<runtime::Application> startOffscreen() {
    using runtime::StartOptions;
    setenv("LP_NUM_THREADS", "0", true); // the software renderer's own
    return make<runtime::Application>(
        StartOptions{.display = StartOptions::Display::OFFSCREEN, .width = 640, .height = 1136});
}

/// Plays one frame.
inline double frameMilliseconds(runtime::Application& application) {
    return millisecondsOf([&] {
        application.step(FRAME);
        glFinish(); // else the drawing piles up
    });
}

inline void print(const char* what, std::vector<double> values, const char* unit) {
    std::ranges::sort(values);
    const auto percentile = [&](double share) {
        return values[std::min(values.size() - 1, std::size_t(share * double(values.size())))];
    };
    std::printf("%s: median %.1f%s, 99 of 100 below %.1f%s, most %.1f%s\n", what, percentile(0.5), unit,
                percentile(0.99), unit, values.back(), unit);
}

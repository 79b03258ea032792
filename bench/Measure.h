#pragma once

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Renderer.h"
#include "platform/lattice/Sprite.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/Application.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstdio>
#include <ctime>

/// Times are those of the processor, all threads together, and one core does the drawing: other programs and
/// the number of cores hardly count.

constexpr double FRAME = 1000.0 / 60; // milliseconds
constexpr int STAGE_WIDTH = 640, STAGE_HEIGHT = 1136;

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
    return make<runtime::Application>(StartOptions{
        .display = StartOptions::Display::OFFSCREEN, .width = STAGE_WIDTH, .height = STAGE_HEIGHT});
}

/// Plays one frame.
inline double frameMilliseconds(runtime::Application& application) {
    return millisecondsOf([&] {
        application.step(FRAME);
        glFinish(); // else the drawing piles up
    });
}

inline double percentile(std::vector<double> values, double share) {
    std::ranges::sort(values);
    return values[std::min(values.size() - 1, std::size_t(share * double(values.size())))];
}

inline void print(const char* what, const std::vector<double>& values, const char* unit) {
    std::printf("%s: median %.1f%s, 99 of 100 below %.1f%s, most %.1f%s\n", what, percentile(values, 0.5),
                unit, percentile(values, 0.99), unit, percentile(values, 1), unit);
}

/// What a half transparent picture takes that covers the stage.
inline double pictureMilliseconds() {
    constexpr int PICTURES = 10, FRAMES = 15;
    const auto bitmap = make<lattice::Bitmap>(STAGE_WIDTH, STAGE_HEIGHT);
    const auto texture = lattice::Texture::fromBitmap(*bitmap);
    const auto pictures = make<lattice::Sprite>();
    for (int i = 0; i < PICTURES; ++i) {
        const auto picture = make<lattice::Image>(texture);
        picture->setAlpha(0.5);
        pictures->addChild(picture);
    }
    lattice::Renderer renderer;
    std::vector<double> frames;
    for (int i = 0; i < FRAMES; ++i)
        frames.push_back(millisecondsOf([&] {
            renderer.draw(*pictures, {}, {0, 0, STAGE_WIDTH, STAGE_HEIGHT}, STAGE_WIDTH, STAGE_HEIGHT);
            glFinish();
        }));
    texture->dispose();
    return percentile(frames, 0.5) / PICTURES;
}

/// The frames' times, and how many such pictures could be drawn instead: a figure that hardly depends on the
/// machine.
inline void printFrames(const std::vector<double>& frames) {
    std::printf("%4.1f full-stage pictures a frame, ", percentile(frames, 0.5) / pictureMilliseconds());
    print("frames", frames, " ms");
}

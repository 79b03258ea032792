/*
 * Gives the tween tests a target to move and a fixture that records callbacks and plays time in
 * frames. Tweens live in a shared engine outside the fixture, so TearDown() kills them and steps
 * once more, lest they run on into the next test.
 */
#pragma once

#include "platform/tween/Tweening.h"

#include <gtest/gtest.h>

/// Something to move. Counts what is written to it.
class Dot : public Object {
public:
    double x() const { return _x; }
    double y() const { return _y; }
    double alpha() const { return _alpha; }
    void setX(double x) {
        _x = x;
        ++writes;
    }
    void setY(double y) { _y = y; }
    void setAlpha(double alpha) { _alpha = alpha; }
    // Counts setX() alone.
    int writes = 0;

private:
    double _x = 0, _y = 0, _alpha = 1;
};

constexpr auto X = tween::property<Dot, &Dot::x, &Dot::setX>("x");
constexpr auto Y = tween::property<Dot, &Dot::y, &Dot::setY>("y");
constexpr auto ALPHA = tween::property<Dot, &Dot::alpha, &Dot::setAlpha>("alpha");

struct TweenTest : testing::Test {
    std::shared_ptr<Dot> dot = make<Dot>();
    std::vector<std::string> heard;

    Callback<> hear(const std::string& word) {
        return [this, word] { heard.push_back(word); };
    }
    /// At 24 frames a second, like a screen that loads.
    void play(double seconds) {
        constexpr double FRAME = 1.0 / 24;
        // Leaves a last step of at most one frame, so the steps add up to the seconds asked for.
        for (; seconds > FRAME; seconds -= FRAME)
            tween::step(FRAME);
        tween::step(seconds);
    }
    void TearDown() override {
        tween::killAll();
        tween::step(0);
    }
};

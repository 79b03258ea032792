/*
 * Plays a short blink on "enterFrame": startBlink() resets the counters, and onFrame() reports a
 * shift and an alpha for each frame until the time is up, then stops listening and reports the
 * end.
 */
#include "game/battle/starship/DamageBlinkFX.h"

#include "platform/core/Chance.h"

#include <cmath>

namespace {

constexpr double OVER_EXPOSED = 0.2, BLINK_SPEED = 10;
constexpr double BLINK_SECONDS = 0.25;

double eitherWay(double distance) {
    return randomReal() < 0.5 ? distance : -distance;
}

}

void DamageBlinkFX::startBlink() {
    _frame = 0;
    _seconds = 0;
    _steps.start();
    addEventListener("enterFrame", this, &DamageBlinkFX::onFrame);
}

void DamageBlinkFX::onFrame(Event& frame) {
    // The angle is in radians and grows by 10 a frame, so the strength jumps: frame 1 gives -0.54,
    // cut to 0, and frame 2 gives 0.91.
    const double strength = std::max(0.0, std::sin(++_frame * BLINK_SPEED));
    const double distance = _enableMove ? strength : 0;
    // The alpha runs from 0.2 to 1.2, and each axis draws its own direction.
    _steps.step({eitherWay(distance), eitherWay(distance)}, strength + OVER_EXPOSED);
    _seconds += frame.data.number();
    if (_seconds < BLINK_SECONDS) return;
    removeEventListener("enterFrame", this, &DamageBlinkFX::onFrame);
    _steps.finish();
}

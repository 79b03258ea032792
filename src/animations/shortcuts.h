#pragma once

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Tween.h"

/// How a movement goes where the usual way doesn't do: fadeAnimation(card, 0.3, 1, {.delay = 0.2})
struct Motion {
    double delay = 0;                 // seconds
    std::string_view transition = {}; // none: the usual one of the movement
    int repeatCount = 1;              // 0 goes on for ever
    double repeatDelay = -1;          // seconds; −1: as long as the movement and its delay together
    bool reverse = false;             // each run goes there and back
    Callback<> onComplete = {};
};

// Each begins with the next frame and ends with its target. Who wants to stop one takes it off the frame
// clock.

lattice::TweenPtr fadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double fadeValue,
                                const Motion& motion = {});
lattice::TweenPtr moveFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                                    double alpha, const Motion& motion = {});
lattice::TweenPtr scaleFadeAnimation(const lattice::DisplayObjectPtr& target, double duration,
                                     double scaleValue, double alpha, const Motion& motion = {});
lattice::TweenPtr moveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                                  const Motion& motion = {});

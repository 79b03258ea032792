#pragma once

#include "platform/controls/List.h"
#include "platform/tween/Timeline.h"

#include <array>

/// What many screens and widgets move in the same way.
namespace AnimationUtils {

/// When a band of light has crossed a surface, and when it turns bright, dim, bright and dim again.
struct Sweep {
    double seconds, turnSeconds;
    std::array<double, 4> turns;
};
inline constexpr Sweep BUTTON_SWEEP{2, 0.3, {0.3, 0.6, 0.9, 1.2}}, DOOR_SWEEP{1.2, 0.2, {0.2, 0.4, 0.8, 1}};

/// Once.
tween::TimelinePtr glowSweep(const lattice::DisplayObjectPtr& glow, double endX,
                             const Sweep& sweep = BUTTON_SWEEP);
/// Without end: slow ones, then fast ones.
tween::TimelinePtr blinkingInfinitelyWithAcceleration(const lattice::DisplayObjectPtr& target);

// Before a screen comes: the list waits at its far end, a box's ground lower than its place.
void initListFadeAndScroll(const std::shared_ptr<controls::List>& list);
void initBackgroundFadeAndUpperMovement(const lattice::DisplayObjectPtr& background);

// When it comes: both get to their places. The list goes to an item.
void listHorizontalFadeAndScroll(const std::shared_ptr<controls::List>& list, int scrollPos,
                                 const tween::TimelinePtr& timeline, const tween::Place& place = "+=0",
                                 double duration = 1);
void backgroundFadeAndUpperMovement(const lattice::DisplayObjectPtr& background,
                                    const tween::TimelinePtr& timeline, const tween::Place& place = "+=0");

}

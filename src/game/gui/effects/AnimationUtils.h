#pragma once

#include "platform/controls/List.h"
#include "platform/tween/Timeline.h"

/// What many screens and widgets move in the same way.
namespace AnimationUtils {

/// A band of light that crosses a surface once and brightens twice on its way.
tween::TimelinePtr glowSweep(const lattice::DisplayObjectPtr& glow, double endX);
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

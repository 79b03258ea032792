#pragma once

#include "platform/tween/Timeline.h"

/// Moves numbers over time, from the program's first frame on.
namespace tween {

/// tween::to(card, 0.3, {{X, 100}, {ALPHA, 1}}, {.ease = "expoOut", .onComplete = …})
/// It begins with the next frame, when the start values are read. One that takes no time writes at once.
AnimationPtr to(const ObjectPtr& target, double seconds, const Ends& ends, const Options& options = {});
/// Nothing is called once the owner is disposed.
AnimationPtr delayedCall(double seconds, Callback<> function, const Object* owner = nullptr);

/// Once a frame, before anything else in it.
void step(double seconds);
/// While the application rests. What was paused by its owner stays paused afterwards.
void pauseAll();
void resumeAll();

/// Every tween of exactly this target, also inside timelines. Nothing completes.
void killTweens(const Object* target);
/// Every timeline and delayed call of the whole application, save those that act on spared objects or belong
/// to them. Plain tweens go on.
void killTimelinesAndCalls(const std::function<bool(const Object&)>& isSpared = nullptr);
void killAll();

}

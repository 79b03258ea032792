#pragma once

#include "platform/tween/Timeline.h"

namespace tween {

/// The timeline without end that holds everything of which no other timeline is made.
class Root : public Timeline {
public:
    static Root& current();

    /// The animation begins with the next frame.
    void take(const AnimationPtr& animation) { add(animation, time()); }
    void step(double seconds);
    void killTimelinesAndCalls(const std::function<bool(const Object&)>& isSpared);
    void killAll();

    double length() const override { return NEVER; }

    bool isResting = false;

protected:
    void init() override {}
    bool isBusyInside() const override { return true; }

private:
    void releaseEnded();
};

}

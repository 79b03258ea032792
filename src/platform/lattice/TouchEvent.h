#pragma once

#include "platform/lattice/Types.h"

namespace lattice {

enum class TouchPhase { BEGAN, MOVED, ENDED, CANCELLED };

/// "touch": one finger, told to the object on which it came down and to all above that.
class TouchEvent : public Event {
public:
    TouchEvent(int touchId, TouchPhase touchPhase) : Event("touch", true), id(touchId), phase(touchPhase) {}

    int id;
    TouchPhase phase;
    DisplayObjectPtr touched; // on which the finger came down
    DisplayObjectPtr under;   // on which it stands now; null for none

    /// In the coordinates of an object; without one in the stage's.
    Point position(const DisplayObject* space = nullptr) const { return convert(stagePosition, space); }
    /// From now on the finger belongs to an object above the one on which it came down. For that one the
    /// touch is cancelled, and no tap follows.
    void take(DisplayObjectPtr object) { takenBy = std::move(object); }
    DisplayObjectPtr takenBy;

    /// The last step.
    Point movement(const DisplayObject* space = nullptr) const;
    /// True when the finger is on the object or on something that it holds.
    bool isOver(const DisplayObject* object) const;

    Point stagePosition, stagePrevious, stageStart;

private:
    static Point convert(Point stagePoint, const DisplayObject* space);
};

}

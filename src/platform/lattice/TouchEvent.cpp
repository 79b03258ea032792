/*
 * Answers questions about a touch in any object's coordinates; movement converts both points
 * before subtracting, so the object's scale and rotation count too.
 */
#include "platform/lattice/TouchEvent.h"

#include "platform/lattice/DisplayObject.h"

namespace lattice {

Point TouchEvent::convert(Point stagePoint, const DisplayObject* space) {
    return space ? space->fromStage(stagePoint) : stagePoint;
}

Point TouchEvent::movement(const DisplayObject* space) const {
    const Point now = convert(stagePosition, space), before = convert(stagePrevious, space);
    return {now.x - before.x, now.y - before.y};
}

bool TouchEvent::isOver(const DisplayObject* object) const {
    return object && object->contains(under.get());
}

}

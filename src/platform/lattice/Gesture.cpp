/*
 * Enters a gesture in its object's list when it is made and takes it out on disposal; the object
 * is held weakly, so it may go first.
 */
#include "platform/lattice/Gesture.h"

#include "platform/lattice/DisplayObject.h"

#include <algorithm>

namespace lattice {

void Gesture::init() {
    if (const auto object = _object.lock()) object->_gestures.push_back(shared(this));
}

bool Gesture::isOn(const DisplayObject& object) {
    return std::ranges::any_of(object._gestures, [](const auto& gesture) { return gesture->enabled(); });
}

void Gesture::onDispose() {
    const auto object = _object.lock();
    if (object) std::erase(object->_gestures, shared(this));
}

}

#include "platform/lattice/Gesture.h"

#include "platform/lattice/DisplayObject.h"

namespace lattice {

void Gesture::init() {
    if (const auto object = _object.lock()) object->_gestures.push_back(shared(this));
}

void Gesture::onDispose() {
    const auto object = _object.lock();
    if (object) std::erase(object->_gestures, shared(this));
}

}

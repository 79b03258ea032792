#pragma once

#include "platform/lattice/DisplayObject.h"

/// Shrinks what is wider than its room. What was shrunk before grows back as far as it can.
inline void fitWidth(const lattice::DisplayObjectPtr& object, double room) {
    object->setScale(1);
    object->setScale(std::min(1.0, room / std::max(object->width(), 1.0)));
}

#pragma once

#include "platform/lattice/DisplayObject.h"

/// Shrinks what is wider than its room. What was shrunk before grows back as far as it can.
inline void fitWidth(const lattice::DisplayObjectPtr& object, double room) {
    object->setScale(1);
    object->setScale(std::min(1.0, room / std::max(object->width(), 1.0)));
}

/// Words that are read together are all as large as the one that had to shrink most.
template <class Words>
void fitTogether(const Words& words) {
    double smallest = 1;
    for (const auto& word : words)
        smallest = std::min(smallest, word->scale());
    for (const auto& word : words)
        word->setScale(smallest);
}

/// Covers an area from (0, 0) on with a picture that keeps its shape. What is too much of it lies outside, as
/// much on one side as on the other.
inline void cover(const lattice::DisplayObjectPtr& picture, Point area) {
    picture->setScale(1);
    picture->setScale(std::max(area.x / picture->width(), area.y / picture->height()));
    picture->setPosition((area.x - picture->width()) / 2, (area.y - picture->height()) / 2);
}

#pragma once

#include "platform/lattice/Gesture.h"

namespace lattice {

/// A finger that moves far enough along one axis. It fires once for each touch, before the finger leaves.
class Swipe : public Gesture {
public:
    explicit Swipe(const DisplayObjectPtr& object, Callback<Swipe&> handler = nullptr, double distance = 50)
        : Gesture(object), _handler(std::move(handler)), _distance(distance) {}

    /// Of the last one: where it began, on the stage, and how far it went; 0 on the minor axis.
    Point start() const { return _start; }
    Point offset() const { return _offset; }

private:
    friend class TouchProcessor;
    Callback<Swipe&> _handler;
    double _distance;
    Point _start, _offset;
};

}

#pragma once

#include "platform/lattice/Gesture.h"

namespace lattice {

/// A finger that comes down and leaves without moving far. Of taps on objects within each other only the
/// innermost fires, also when it has no handler.
class Tap : public Gesture {
public:
    explicit Tap(const DisplayObjectPtr& object, Callback<Tap&> handler = nullptr)
        : Gesture(object), _handler(std::move(handler)) {}

    /// Where the last one was, on the stage.
    Point place() const { return _place; }

private:
    friend class TouchProcessor;
    Callback<Tap&> _handler;
    Point _place;
};

}

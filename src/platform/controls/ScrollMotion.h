#pragma once

#include "platform/controls/Layout.h"
#include "platform/lattice/Animation.h"

namespace controls {

class ScrollContainer;

/// Moves a container's content along one axis: under the finger, and then on its own until it rests.
class ScrollMotion : public lattice::Animation {
public:
    ScrollMotion(const std::shared_ptr<ScrollContainer>& container, Axis axis)
        : _container(container), _axis(axis) {}

    /// The finger's place is the parent's.
    void grip(double finger);
    void follow(double finger);
    bool isHeld() const { return _isHeld; }
    /// Pixels a second, smoothed, so that a finger that rests before it leaves throws nothing.
    double velocity() const { return _velocity; }
    void letGo(double velocity);

    void advance(double seconds) override;
    bool isOver() const override { return _isOver || _container.expired(); }

private:
    /// How far a position lies outside the content; negative before its start.
    double excess(double position) const;
    void track(double seconds);
    void glide(double seconds);
    void swingBack(double excess, double seconds);

    std::weak_ptr<ScrollContainer> _container;
    Axis _axis;
    bool _isHeld = false, _isOver = false;
    double _gripped = 0; // the finger and the content, as they would be without an end
    double _position = 0, _lastPosition = 0;
    double _velocity = 0;
};

}

#pragma once

#include "platform/core/Core.h"

#include <deque>

namespace development {

/// Touches one control after the other, each as soon as it stands still and can be reached.
class Walker {
public:
    explicit Walker(std::deque<std::string> controls) : _controls(std::move(controls)) {}

    bool hasArrived() const { return _controls.empty(); }
    /// Throws an Error that tells what there is instead when a control doesn't come.
    void step(double seconds);

private:
    std::deque<std::string> _controls; // still to be touched
    bool _isDown = false;
    Point _place;
    double _sinceTouch = 0, _atRest = 0; // seconds
};

}

#pragma once

#include "development/Options.h"

namespace development {

/// Takes one step after the other. A control is touched as soon as it stands still and can be reached; what
/// the tutorial has to say before that is read and tapped away.
class Walker {
public:
    explicit Walker(std::deque<Options::Step> steps) : _steps(std::move(steps)) {}

    bool hasArrived() const { return _steps.empty(); }
    /// Throws an Error that tells what there is instead when a control doesn't come.
    void advance(double seconds);

private:
    void leave(double hours, double seconds);
    void touch(const std::string& wanted, double seconds);

    std::deque<Options::Step> _steps;        // still to be taken
    bool _isDown = false, _isLesson = false; // the finger; what it touches
    Point _place;
    double _sinceTouch = 0, _atRest = 0; // seconds
};

}

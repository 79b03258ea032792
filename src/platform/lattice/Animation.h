#pragma once

namespace lattice {

/// Something that the frame clock moves on.
class Animation {
public:
    virtual ~Animation() = default;
    virtual void advance(double seconds) = 0;
    /// True takes it off the clock.
    virtual bool isOver() const { return false; }
};

}

#pragma once

#include "platform/lattice/Sprite.h"

namespace lattice {

/// Shows its children everywhere but in its holes, through which touches pass too.
class InvertedMask : public Sprite {
public:
    /// The corners' radius is half of the rounding: a square whose rounding is its side becomes a circle.
    void addHole(const Rectangle& place, double rounding);

protected:
    void init() override;
    DisplayObjectPtr hitContent(Point point) override;
    void paint(Painter& painter) override;

private:
    ShapePtr _holes;
};

}

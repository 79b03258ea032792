/*
 * Cuts holes out of what its children draw and lets touches through at the same places, since one
 * shape serves both the painting and the hit test.
 */
#include "platform/lattice/InvertedMask.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Shape.h"

namespace lattice {

void InvertedMask::init() {
    Sprite::init();
    _holes = make<Shape>();
}

void InvertedMask::addHole(const Rectangle& place, double rounding) {
    _holes->drawRoundRectangle(place, rounding / 2);
    changed();
}

DisplayObjectPtr InvertedMask::hitContent(Point point) {
    return _holes->covers(point) ? nullptr : Sprite::hitContent(point);
}

void InvertedMask::paint(Painter& painter) {
    painter.cut(*_holes, true);
    Sprite::paint(painter);
}

}

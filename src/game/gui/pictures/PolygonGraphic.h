#pragma once

#include "game/gui/pictures/RectangleGraphic.h"
#include "platform/lattice/Shape.h"

/// A rectangle of which only a polygon is seen.
class PolygonGraphic : public RectangleGraphic {
public:
    PolygonGraphic(double w, double h, std::vector<Point> polygonPoints, lattice::Color color = 0x000000,
                   double alpha = 1)
        : RectangleGraphic(w, h, color, alpha) {
        setMask(lattice::polygonMask(std::move(polygonPoints)));
    }
};

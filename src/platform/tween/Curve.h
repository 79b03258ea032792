#pragma once

#include "platform/core/Geometry.h"

#include <vector>

namespace tween {

using core::Point;

/// A smooth line from a start through points, walked at an even speed.
class Curve {
public:
    /// 0 gives straight lines, 1 a plain spline, more swings out farther.
    Curve(std::vector<Point> points, double curviness);

    void setStart(double Point::*coordinate, double value);

    /// For a share of the way. Beyond its ends the curve goes straight on.
    Point at(double way) const;
    /// Radians, clockwise from the right.
    double directionAt(double way) const;

private:
    struct Piece {
        Point from, to;
        double begin, length; // on the way from the start
    };
    void trace() const;
    const Piece& pieceAt(double distance) const;
    double wholeLength() const { return _pieces.back().begin + _pieces.back().length; }

    std::vector<Point> _points; // the start first
    double _curviness;
    mutable std::vector<Piece> _pieces; // empty until the curve is needed
};

}

#pragma once

#include "platform/core/Geometry.h"

namespace lattice {

using core::Point;
using core::Rectangle;

/// Turns, scales and moves points of the plane.
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;
    bool operator==(const Matrix&) const = default;

    Point apply(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    /// The smallest upright rectangle around the turned one.
    Rectangle around(const Rectangle& r) const;

    /// First the inner one, then this.
    Matrix operator*(const Matrix& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,     a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.x + c * inner.y + x, b * inner.x + d * inner.y + y};
    }
    double determinant() const { return a * d - b * c; }
    bool isInvertible() const { return determinant() != 0; }
    Matrix inverted() const;
    /// How much longer a line gets, on average.
    double scale() const;

    static Matrix moved(double x, double y) { return {1, 0, 0, 1, x, y}; }
    static Matrix scaled(double x, double y) { return {x, 0, 0, y, 0, 0}; }
};

}

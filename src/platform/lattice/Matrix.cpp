/*
 * Finds the bounds of transformed rectangles, and derives the inverse and the mean scale from the
 * determinant.
 */
#include "platform/lattice/Matrix.h"

#include <cmath>

namespace lattice {

Rectangle Matrix::around(const Rectangle& r) const {
    const Point corners[] = {apply({r.x, r.y}), apply({r.right(), r.y}), apply({r.x, r.bottom()}),
                             apply({r.right(), r.bottom()})};
    double left = corners[0].x, right = left, top = corners[0].y, bottom = top;
    for (const Point& corner : corners) {
        left = std::min(left, corner.x);
        right = std::max(right, corner.x);
        top = std::min(top, corner.y);
        bottom = std::max(bottom, corner.y);
    }
    return {left, top, right - left, bottom - top};
}

// Needs isInvertible(), as it divides by the determinant. Scaling by 2 with x = 10 gives x = -20 /
// 4 = -5.
Matrix Matrix::inverted() const {
    const double s = 1 / determinant();
    return {d * s, -b * s, -c * s, a * s, (c * y - d * x) * s, (b * x - a * y) * s};
}

// The root of the area's growth: 4 by 1 gives 2.
double Matrix::scale() const {
    return std::sqrt(std::abs(determinant()));
}

}

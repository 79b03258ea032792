/*
 * Points and rectangles in double coordinates; the right and bottom edges are computed from
 * position and size.
 */
#pragma once

#include <algorithm>

namespace core {

struct Point {
    double x = 0, y = 0;
    bool operator==(const Point&) const = default;
};

struct Rectangle {
    double x = 0, y = 0, width = 0, height = 0;
    bool operator==(const Rectangle&) const = default;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    bool isEmpty() const { return width <= 0 || height <= 0; }
    /* Right and bottom edges are outside, so a point on the border between two neighbours belongs
       to one. */
    bool contains(Point p) const { return p.x >= x && p.x < right() && p.y >= y && p.y < bottom(); }

    /* Empty rectangles count too: {0, 0, 0, 0} with {10, 10, 5, 5} gives {0, 0, 15, 15}. */
    Rectangle united(const Rectangle& other) const {
        const double left = std::min(x, other.x), top = std::min(y, other.y);
        return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
    }
    Rectangle intersected(const Rectangle& other) const {
        const double left = std::max(x, other.x), top = std::max(y, other.y);
        return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
                std::max(0.0, std::min(bottom(), other.bottom()) - top)};
    }
};

}

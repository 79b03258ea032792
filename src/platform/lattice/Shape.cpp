/*
 * Turns polygons and lines into patches of four corners, whose coverage falls from 1 to 0 across
 * the edges to smooth them. The draw methods clean up their points, then addArea and addLine
 * append patches in the fill and line style set at that time and widen the bounds. Outlines of
 * areas are kept as well, for covers. Clearing drops the geometry but not the styles.
 */
#include "platform/lattice/Shape.h"

#include "platform/lattice/Painter.h"

#include <cmath>
#include <numbers>

namespace lattice {

namespace {

Point minus(Point a, Point b) {
    return {a.x - b.x, a.y - b.y};
}

// Positive when b lies clockwise from a on the screen, where y grows downward: (1, 0) and (0, 1)
// give 1.
double cross(Point a, Point b) {
    return a.x * b.y - a.y * b.x;
}

/// Positive for corners that run clockwise on the screen.
double doubleArea(const std::vector<Point>& points) {
    double sum = 0;
    for (std::size_t i = 0; i < points.size(); ++i)
        sum += cross(points[i], points[(i + 1) % points.size()]);
    return sum;
}

/// Outward from a side of a clockwise polygon.
Point normal(Point from, Point to) {
    const Point side = minus(to, from);
    const double length = std::hypot(side.x, side.y);
    // A side running right gives (0, -1), which is up, the outside of a clockwise polygon's top.
    // Equal points give no direction instead of a division by zero.
    return length > 0 ? Point{side.y / length, -side.x / length} : Point{};
}

/// From a corner to where both neighbouring sides meet when they are moved outward by 1.
Point mitre(Point before, Point corner, Point after) {
    const Point a = normal(before, corner), b = normal(corner, after);
    // At a right angle the normals (0, -1) and (1, 0) give shrink 1 and the mitre (1, -1). On a
    // straight run shrink is 2 and the normal itself comes out. Where a line turns straight back
    // the sum would be 0, so the floor also prevents a division by zero.
    const double shrink = std::max(1 + a.x * b.x + a.y * b.y, 0.25); // keeps sharp corners short
    return {(a.x + b.x) / shrink, (a.y + b.y) / shrink};
}

bool isInside(Point p, Point a, Point b, Point c) {
    return cross(minus(b, a), minus(p, a)) >= 0 && cross(minus(c, b), minus(p, b)) >= 0 &&
           cross(minus(a, c), minus(p, c)) >= 0;
}

/// Cuts a clockwise polygon into triangles, ear by ear. Gives the corners' numbers.
std::vector<std::size_t> triangulate(const std::vector<Point>& points) {
    std::vector<std::size_t> rest(points.size()), triangles;
    for (std::size_t i = 0; i < rest.size(); ++i)
        rest[i] = i;
    const auto isEar = [&](std::size_t at) {
        const std::size_t before = rest[(at + rest.size() - 1) % rest.size()],
                          after = rest[(at + 1) % rest.size()];
        const Point a = points[before], b = points[rest[at]], c = points[after];
        // A straight or inward corner is no ear.
        if (cross(minus(b, a), minus(c, b)) <= 0) return false;
        return std::none_of(rest.begin(), rest.end(), [&](std::size_t other) {
            const Point p = points[other];
            // Compares places rather than numbers, so that another corner at the same place, where
            // the outline touches itself, doesn't block the ear.
            return p != a && p != b && p != c && isInside(p, a, b, c);
        });
    };
    // Each round removes one corner, so it ends for any input, and n corners give n - 2 triangles.
    while (rest.size() > 2) {
        std::size_t ear = 0;
        while (ear < rest.size() && !isEar(ear))
            ++ear;
        if (ear == rest.size()) ear = 0; // the sides cross each other: any corner serves
        for (const std::size_t at : {ear + rest.size() - 1, ear, ear + 1})
            triangles.push_back(rest[at % rest.size()]);
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    return triangles;
}

std::vector<Point> arc(Point centre, double radius, double from, double to) {
    // Radius 25 gives 10 steps and thus 11 points, as both ends are included.
    const int steps = std::clamp(static_cast<int>(std::sqrt(radius) * 2), 4, 32);
    std::vector<Point> points;
    for (int i = 0; i <= steps; ++i) {
        const double angle = from + (to - from) * i / steps;
        points.push_back({centre.x + radius * std::cos(angle), centre.y + radius * std::sin(angle)});
    }
    return points;
}

}

void Shape::drawPolygon(std::vector<Point> points) {
    if (points.size() > 1 && points.front() == points.back()) points.pop_back();
    // Repeated neighbours would make sides without length, which have no normal.
    const auto last = std::unique(points.begin(), points.end());
    points.erase(last, points.end());
    if (points.size() < 3) return;
    // The normals and the search for ears rely on clockwise corners.
    if (doubleArea(points) < 0) std::reverse(points.begin(), points.end());
    if (_line.alpha > 0) {
        // Passes a copy, since the line needs the points afterwards.
        addArea(points);
        addLine(points, true);
    } else {
        addArea(std::move(points));
    }
    changed();
    resized();
}

void Shape::drawRectangle(const Rectangle& r) {
    drawPolygon({{r.x, r.y}, {r.right(), r.y}, {r.right(), r.bottom()}, {r.x, r.bottom()}});
}

void Shape::drawRoundRectangle(const Rectangle& r, double radius) {
    // At most half the shorter side: 100 by 20 with radius 30 gets 10.
    radius = std::min({radius, r.width / 2, r.height / 2});
    if (radius <= 0) return drawRectangle(r);
    constexpr double QUARTER = std::numbers::pi / 2;
    // Starts at the lower right, because angle 0 points right and angles grow clockwise on the
    // screen. In this order the four arcs join into one clockwise outline.
    const Point centres[] = {{r.right() - radius, r.bottom() - radius},
                             {r.x + radius, r.bottom() - radius},
                             {r.x + radius, r.y + radius},
                             {r.right() - radius, r.y + radius}};
    std::vector<Point> points;
    for (int corner = 0; corner < 4; ++corner)
        for (const Point point : arc(centres[corner], radius, corner * QUARTER, (corner + 1) * QUARTER))
            points.push_back(point);
    drawPolygon(std::move(points));
}

void Shape::drawCircle(Point centre, double radius) {
    drawRoundRectangle({centre.x - radius, centre.y - radius, 2 * radius, 2 * radius}, radius);
}

void Shape::drawLine(std::vector<Point> points) {
    points.erase(std::unique(points.begin(), points.end()), points.end());
    if (points.size() < 2) return;
    addLine(points, false);
    changed();
    resized();
}

void Shape::clear() {
    _areas.clear();
    _patches.clear();
    _bounds.reset();
    changed();
    resized();
}

bool Shape::covers(Point point) const {
    return std::any_of(_areas.begin(), _areas.end(), [&](const std::vector<Point>& area) {
        bool isIn = false;
        for (std::size_t i = 0, j = area.size() - 1; i < area.size(); j = i++) {
            const Point a = area[i], b = area[j];
            // Counts the sides to the right of the point; an odd number means inside. The uneven
            // comparison counts a corner shared by two sides properly and leaves out level sides,
            // for which the division would fail.
            if ((a.y > point.y) != (b.y > point.y) &&
                point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
                isIn = !isIn;
        }
        return isIn;
    });
}

Rectangle Shape::contentBounds() {
    return _bounds.value_or(Rectangle{});
}

void Shape::paint(Painter& painter) {
    painter.shape(*this);
}

void Shape::include(Point point) {
    const Rectangle place{point.x, point.y, 0, 0};
    // Unset bounds differ from a point at the origin, so the first point doesn't draw the origin
    // in.
    _bounds = _bounds ? _bounds->united(place) : place;
}

void Shape::addPatch(const Paint& paint, bool isArea, const Corner& a, const Corner& b, const Corner& c,
                     const Corner& d) {
    _patches.push_back({{a, b, c, d}, paint, isArea});
}

void Shape::addArea(std::vector<Point> points) {
    const std::size_t count = points.size();
    std::vector<Corner> inner, outer;
    for (std::size_t i = 0; i < count; ++i) {
        const Point edge = mitre(points[(i + count - 1) % count], points[i], points[(i + 1) % count]);
        // Inner and outer corners share a place and differ only in the edge, so the soft strip
        // between them has no width in the shape's own coordinates.
        inner.push_back({points[i], {-edge.x, -edge.y}, 1});
        outer.push_back({points[i], edge, 0});
        include(points[i]);
    }
    const std::vector<std::size_t> triangles = triangulate(points);
    // A patch needs four corners, so a triangle repeats its last one.
    for (std::size_t i = 0; i < triangles.size(); i += 3)
        addPatch(_fill, true, inner[triangles[i]], inner[triangles[i + 1]], inner[triangles[i + 2]],
                 inner[triangles[i + 2]]);
    for (std::size_t i = 0; i < count; ++i) {
        const std::size_t next = (i + 1) % count;
        addPatch(_fill, true, inner[i], inner[next], outer[next], outer[i]);
    }
    _areas.push_back(std::move(points));
}

void Shape::addLine(const std::vector<Point>& points, bool isClosed) {
    const std::size_t count = points.size();
    struct Rim {
        Corner leftInner, leftOuter, rightInner, rightOuter;
    };
    std::vector<Rim> rims;
    for (std::size_t i = 0; i < count; ++i) {
        // An open end gets a neighbour mirrored from the other side: for (0, 0) and (10, 0) it is
        // (-10, 0). The mitre is then the plain normal, and the end is cut square.
        const Point before = i          ? points[i - 1]
                             : isClosed ? points[count - 1]
                                        : minus(points[0], minus(points[1], points[0]));
        const Point after = i + 1 < count ? points[i + 1]
                            : isClosed    ? points[0]
                                          : minus(points[i], minus(points[i - 1], points[i]));
        const Point edge = mitre(before, points[i], after), back{-edge.x, -edge.y};
        const double half = _thickness / 2;
        const Point left{points[i].x + edge.x * half, points[i].y + edge.y * half};
        const Point right{points[i].x - edge.x * half, points[i].y - edge.y * half};
        // On the right side outward is back, so the two edges are swapped against the left.
        rims.push_back({{left, back, 1}, {left, edge, 0}, {right, edge, 1}, {right, back, 0}});
        include(left);
        include(right);
    }
    // A closed line begins by joining its last rim to the first; an open one leaves that gap. Each
    // side takes one patch for the body and one for either soft edge.
    for (std::size_t i = isClosed ? 0 : 1; i < count; ++i) {
        const Rim &a = rims[(i + count - 1) % count], &b = rims[i];
        addPatch(_line, false, a.leftInner, b.leftInner, b.rightInner, a.rightInner);
        addPatch(_line, false, a.leftInner, b.leftInner, b.leftOuter, a.leftOuter);
        addPatch(_line, false, a.rightInner, b.rightInner, b.rightOuter, a.rightOuter);
    }
}

// A new shape has a line of alpha 0, so only the area is added; fewer than three distinct points
// leave it empty.
ShapePtr polygonMask(std::vector<Point> points) {
    auto shape = make<Shape>();
    shape->drawPolygon(std::move(points));
    return shape;
}

}

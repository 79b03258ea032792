/*
 * Lays a smooth curve through points and finds places on it by their share of its length. setStart
 * changes the first point and drops the pieces, which at or directionAt has trace build again when
 * needed. Both look up a straight piece by distance, so equal steps of way cover equal lengths.
 */
#include "platform/tween/Curve.h"

#include <cmath>

namespace tween {

namespace {

Point operator+(Point a, Point b) {
    return {a.x + b.x, a.y + b.y};
}
Point operator-(Point a, Point b) {
    return {a.x - b.x, a.y - b.y};
}
Point operator*(Point a, double factor) {
    return {a.x * factor, a.y * factor};
}

/// From a to b, leaving and arriving with the given speeds.
Point between(Point a, Point b, Point leaving, Point arriving, double t) {
    const double u = 1 - t;
    // A cubic Bézier curve, whose inner control points lie a third of the speed from the ends.
    return a * (u * u * u) + (a + leaving * (1.0 / 3)) * (3 * u * u * t) +
           (b - arriving * (1.0 / 3)) * (3 * u * t * t) + b * (t * t * t);
}

}

Curve::Curve(std::vector<Point> points, double curviness)
    : _points(std::move(points)), _curviness(curviness) {
    // Holds the place for the start that setStart fills in, so the list is never empty and trace
    // can subtract 1 from its size.
    _points.insert(_points.begin(), Point{});
}

void Curve::setStart(double Point::*coordinate, double value) {
    _points.front().*coordinate = value;
    _pieces.clear();
}

void Curve::trace() const {
    const std::size_t last = _points.size() - 1;
    // At each point the curve runs as the line between its neighbours does; its ends swing in freely.
    std::vector<Point> speeds(_points.size());
    for (std::size_t i = 1; i < last; ++i)
        speeds[i] = (_points[i + 1] - _points[i - 1]) * (_curviness / 2);
    if (last > 0) {
        // With only two points, speeds[1] is still zero here, and the curve is a straight line.
        speeds[0] = (_points[1] - _points[0]) * 1.5 - speeds[1] * 0.5;
        speeds[last] = (_points[last] - _points[last - 1]) * 1.5 - speeds[last - 1] * 0.5;
    }

    constexpr int PIECES = 32;
    Point from = _points.front();
    double begin = 0;
    for (std::size_t i = 0; i < last; ++i)
        for (int piece = 1; piece <= PIECES; ++piece) {
            const Point to = between(_points[i], _points[i + 1], speeds[i], speeds[i + 1],
                                     static_cast<double>(piece) / PIECES);
            const double length = std::hypot(to.x - from.x, to.y - from.y);
            // Pieces without length are left out, as at divides by the length and directionAt
            // needs a direction.
            if (length == 0) continue;
            _pieces.push_back({from, to, begin, length});
            begin += length;
            from = to;
        }
    // When all points coincide, one empty piece gives pieceAt something to return.
    if (_pieces.empty()) _pieces.push_back({from, from, 0, 0});
}

const Curve::Piece& Curve::pieceAt(double distance) const {
    // The search starts at the second piece, so there is one before the result even at distance 0.
    const auto next = std::upper_bound(_pieces.begin() + 1, _pieces.end(), distance,
                                       [](double d, const Piece& piece) { return d < piece.begin; });
    return *(next - 1);
}

Point Curve::at(double way) const {
    if (way == 1) return _points.back();
    if (_pieces.empty()) trace();
    const double distance = way * wholeLength();
    const Piece& piece = pieceAt(distance);
    if (piece.length == 0) return piece.from;
    // A distance past the end goes straight on along the last piece.
    return piece.from + (piece.to - piece.from) * ((distance - piece.begin) / piece.length);
}

double Curve::directionAt(double way) const {
    if (_pieces.empty()) trace();
    const Piece& piece = pieceAt(way * wholeLength());
    return std::atan2(piece.to.y - piece.from.y, piece.to.x - piece.from.x);
}

}

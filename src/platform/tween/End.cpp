/*
 * Holds what a tween changes: tracks that run straight from start to end, or that read place and
 * direction off a common curve. A tween takes its tracks from newTracks, calls begin to note the
 * starts, then asks valueAt.
 */
#include "platform/tween/End.h"

namespace tween {

void Track::begin(core::Object& target) {
    start = property.get(target);
    if (coordinate) curve->setStart(coordinate, start);
}

double Track::valueAt(double way) const {
    if (coordinate) return curve->at(way).*coordinate;
    if (curve) return curve->directionAt(way);
    const double goal = isRelative ? start + end : end;
    // The sum may round, so the goal itself is returned at the end.
    return way == 1 ? goal : start + (goal - start) * way;
}

End::End(const Property& x, const Property& y, const Property* turn, std::vector<Point> points,
         double curviness) {
    const auto curve = std::make_shared<Curve>(std::move(points), curviness);
    _tracks = {{x, 0, false, curve, &Point::x}, {y, 0, false, curve, &Point::y}};
    if (turn) _tracks.push_back({*turn, 0, false, curve});
}

std::vector<Track> End::newTracks() const {
    std::vector<Track> tracks = _tracks;
    if (const auto shared = tracks.front().curve) {
        // One copy for all tracks of a tween: x and y set their starts in the same curve without
        // moving that of another tween.
        const auto own = std::make_shared<Curve>(*shared);
        for (Track& track : tracks)
            track.curve = own;
    }
    return tracks;
}

}

#pragma once

#include "platform/tween/Curve.h"
#include "platform/tween/Property.h"

#include <memory>

namespace tween {

/// One property on its way.
struct Track {
    Property property;
    double end = 0;
    bool isRelative = false; // the end counts from the start value
    std::shared_ptr<Curve> curve = nullptr;
    double Point::*coordinate = nullptr; // of the curve; none: its direction

    double start = 0;
    std::uint64_t takenBy = 0; // the later tween that has the property now

    void begin(core::Object& target);
    double valueAt(double way) const;
};

struct By {
    double distance;
};
/// An end that counts from the start value: {Y, by(-100)}.
inline By by(double distance) {
    return {distance};
}

/// Where a tween takes its target: {X, 100}.
class End {
public:
    End(const Property& property, double value) : _tracks{{property, value}} {}
    End(const Property& property, By way) : _tracks{{property, way.distance, true}} {}
    /// Along a smooth curve from the present place. With a third property the target turns as it flies.
    End(const Property& x, const Property& y, const Property* turn, std::vector<Point> points,
        double curviness);

    /// For one tween each: it notes its start values in them.
    std::vector<Track> newTracks() const;

private:
    std::vector<Track> _tracks;
};

using Ends = std::vector<End>;

}

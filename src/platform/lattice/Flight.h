#pragma once

#include "platform/lattice/DisplayObject.h"
#include "platform/tween/End.h"

namespace lattice {

/// Takes an object from its place along a smooth curve through points:
///
///     tween::to(gem, 0.6, {through({bend, goal}, 1.25), {ALPHA, 0.2}}, {.ease = "sineOut"});
///
/// Curviness 0 gives straight lines, 1 a plain spline. An object that turns looks where it flies.
inline tween::End through(std::vector<Point> points, double curviness = 1, bool turns = false) {
    return {X, Y, turns ? &ROTATION : nullptr, std::move(points), curviness};
}

}

/*
 * Pulls a chain of points after a leading object and draws it as one textured strip. Each advance
 * moves the chain, and paint joins neighbouring points with quads. start hands the object to the
 * juggler; after stop or disposal isOver reports true.
 */
#include "platform/lattice/RibbonTrail.h"

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Painter.h"

#include <cmath>

namespace lattice {

namespace {

constexpr double TRAIL_WIDTH = 30;
constexpr double MOVING_RATIO = 0.4; // of its distance, that a segment moves toward the one before in a frame
constexpr double ALPHA_RATIO = 0.95; // of the one before

}

RibbonTrail::RibbonTrail(TexturePtr texture) : _texture(std::move(texture)) {}

void RibbonTrail::init() {
    DisplayObject::init();
    setTouchable(false);
}

void RibbonTrail::reset(Point place) {
    for (Segment& segment : _segments)
        segment.place = place;
    changed();
}

void RibbonTrail::start() {
    _isRunning = true;
    juggler().add(shared(this));
}

// The step is a fixed share per call; the elapsed time plays no part in it.
void RibbonTrail::advance(double) {
    if (_leader) _segments.front().place = {_leader->x(), _leader->y()};
    // Goes from front to back, so a segment chases the place that the one before has just taken.
    // With all at 0 and the head at 100, the next two come to 40 and 16.
    for (std::size_t i = 1; i < SEGMENTS; ++i) {
        const Segment& before = _segments[i - 1];
        Segment& segment = _segments[i];
        segment.place.x += (before.place.x - segment.place.x) * MOVING_RATIO;
        segment.place.y += (before.place.y - segment.place.y) * MOVING_RATIO;
        segment.alpha = before.alpha * ALPHA_RATIO;
    }
    changed();
}

void RibbonTrail::paint(Painter& painter) {
    if (!_texture) return;
    using Corner = Painter::Corner;
    const auto rim = [&](std::size_t i) {
        const Segment& segment = _segments[i];
        const Point from = _segments[i ? i - 1 : 0].place,
                    to = _segments[std::min(i + 1, SEGMENTS - 1)].place;
        const double x = to.x - from.x, y = to.y - from.y;
        // The floor avoids a division by zero where neighbours coincide, as after reset; x and y
        // are 0 then, so both corners fall on the segment itself.
        const double half = TRAIL_WIDTH / 2 / std::max(std::hypot(x, y), 1e-6);
        const double along = static_cast<double>(i) / (SEGMENTS - 1);
        return std::pair{Corner{{segment.place.x - y * half, segment.place.y + x * half},
                                {along, 0},
                                0xFFFFFF,
                                segment.alpha},
                         Corner{{segment.place.x + y * half, segment.place.y - x * half},
                                {along, 1},
                                0xFFFFFF,
                                segment.alpha}};
    };
    auto last = rim(0);
    for (std::size_t i = 1; i < SEGMENTS; ++i) {
        const auto next = rim(i);
        painter.corners(_texture.get(), {last.first, next.first, next.second, last.second});
        last = next;
    }
}

}

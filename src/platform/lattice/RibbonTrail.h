#pragma once

#include "platform/lattice/Animation.h"
#include "platform/lattice/DisplayObject.h"

#include <array>

namespace lattice {

/// A texture stretched along a line of segments that follow a head.
class RibbonTrail : public DisplayObject, public Animation {
public:
    explicit RibbonTrail(TexturePtr texture);

    /// The head keeps to the object. Null lets it go.
    void follow(DisplayObjectPtr object) { _leader = std::move(object); }
    /// The whole trail lies at the point.
    void reset(Point place);

    /// Puts it on the frame clock.
    void start();
    void stop() { _isRunning = false; }

    Rectangle contentBounds() override { return {}; }
    void advance(double seconds) override;
    bool isOver() const override { return disposed() || !_isRunning; }

protected:
    void init() override;
    void paint(Painter& painter) override;

private:
    static constexpr std::size_t SEGMENTS = 25;
    struct Segment {
        Point place;
        double alpha = 1;
    };
    TexturePtr _texture;
    DisplayObjectPtr _leader;
    std::array<Segment, SEGMENTS> _segments;
    bool _isRunning = false;
};

}

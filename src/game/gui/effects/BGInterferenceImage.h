#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"
#include "platform/tween/Animation.h"

/// A box's ground over which a bright, flickering line climbs now and then.
class BGInterferenceImage : public lattice::Sprite {
public:
    static constexpr double WIDTH = 640, HEIGHT = 368;

    /// The outline, when there is one, cuts the box and is drawn around it.
    explicit BGInterferenceImage(lattice::DisplayObjectPtr imageTile, bool autoPlay = true,
                                 std::vector<Point> outline = {});

    void playInterferenceAnimation();
    void stopInterferenceAnimation();
    /// Seconds between two lines, drawn anew each time.
    static double randomWaitTime();

    Rectangle contentBounds() override { return {0, 0, WIDTH, HEIGHT}; }

protected:
    void init() override;

private:
    void climb();
    void flicker();
    void stopWaiting();

    lattice::DisplayObjectPtr _imageTile;
    bool _autoPlay;
    std::vector<Point> _outline;
    lattice::ImagePtr _line;
    bool _isPlaying = false;
    tween::AnimationPtr _flickering;
    lattice::AnimationPtr _nextClimb, _nextFlicker;
};

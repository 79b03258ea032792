#pragma once

#include "platform/prism/Animation.h"

#include <optional>

namespace prism {

/// Runs through one range of a node's timeline, in whole frames, and tells which frames it has passed.
class Playhead {
public:
    /// Mixes the first frames from the present pose, so that ranges can follow each other from any place.
    void start(const FrameRange& range, int blendFrames, const Transform& present);
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }

    void advance(double frames);
    Transform pose(const Poses& poses) const;

    /// The next frame that was reached and not yet told.
    std::optional<int> nextReached();
    bool hasEnded() const { return _isRunning && _told == _range.to; }
    /// Another one for each start.
    int run() const { return _run; }

private:
    FrameRange _range;
    Transform _present;
    int _blendFrames = 0;
    double _passed = 0;
    int _frame = 0, _told = 0;
    int _run = 0;
    bool _isRunning = false;
};

const Transform& poseAt(const Poses& poses, int frame);

}

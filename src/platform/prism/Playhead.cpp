/*
 * Counts the frames of one range and blends its beginning from the pose held at the start;
 * advance() sets the frame reached, and nextReached() catches up with it one frame at a time.
 */
#include "platform/prism/Playhead.h"

#include <algorithm>

namespace prism {

void Playhead::start(const FrameRange& range, int blendFrames, const Transform& present) {
    _range = range;
    _present = present;
    // No longer than the range, so that its last frame is the pure key: 10 to 14 with 8 blend
    // frames blends over 4.
    _blendFrames = std::min(blendFrames, range.to - range.from);
    _passed = 0;
    _frame = _told = range.from - 1; // the first frame is reached with the next step
    _isRunning = true;
    ++_run;
}

void Playhead::advance(double frames) {
    constexpr double ROUNDING = 1e-6; // sixty sixtieths of a second are a whole one
    _passed = std::min(_passed + frames, double(_range.to - _range.from));
    _frame = _range.from + int(_passed + ROUNDING);
}

Transform Playhead::pose(const Poses& poses) const {
    const int played = _frame - _range.from;
    const Transform& keyed = poseAt(poses, _frame);
    return played < _blendFrames ? mix(_present, keyed, float(played) / float(_blendFrames)) : keyed;
}

std::optional<int> Playhead::nextReached() {
    if (!_isRunning || _told == _frame) return std::nullopt;
    return ++_told;
}

const Transform& poseAt(const Poses& poses, int frame) {
    return poses[std::size_t(std::clamp(frame, 0, int(poses.size()) - 1))];
}

}

/*
 * Turns elapsed seconds into frame steps and sets the matching texture.
 */
#include "platform/lattice/MovieClip.h"

namespace lattice {

MovieClip::MovieClip(std::vector<TexturePtr> frames, double framesPerSecond)
    : Image(frames.empty() ? nullptr : frames.front()), _frames(std::move(frames)), _rate(framesPerSecond) {}

void MovieClip::setCurrentFrame(std::size_t frame) {
    if (_frames.empty()) return;
    _frame = std::min(frame, _frames.size() - 1);
    _time = 0;
    setTexture(_frames[_frame]);
}

void MovieClip::stop() {
    pause();
    setCurrentFrame(0);
}

void MovieClip::advance(double seconds) {
    if (!_isPlaying || _frames.empty() || _rate <= 0) return;
    const double frameTime = 1 / _rate;
    _time += seconds;
    // One call can pass several frames: at 10 per second, 0.25 seconds make two steps and leave
    // 0.05.
    while (_isPlaying && _time >= frameTime) {
        const double rest = _time - frameTime;
        const bool isLast = _frame + 1 == _frames.size();
        if (!isLast)
            setCurrentFrame(_frame + 1);
        else if (_loop)
            setCurrentFrame(0);
        else
            pause();
        // setCurrentFrame() has zeroed the time, so the rest is put back before listeners run.
        // They may pause or dispose the clip.
        _time = rest;
        if (isLast) dispatchEvent("complete");
        if (disposed()) return;
    }
}

}

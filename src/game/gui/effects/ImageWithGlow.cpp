/*
 * Moves a faint band across an image inside a fixed clip. play() starts a sweep, and each
 * completed sweep starts the next while _isPlaying holds, so stop() either lets the last one run
 * out or halts it at once.
 */
#include "game/gui/effects/ImageWithGlow.h"

#include "game/gui/effects/AnimationUtils.h"

namespace {

constexpr Rectangle COVER{0, 0, 170, 210};

}

void ImageWithGlow::init() {
    Sprite::init();
    setClipRect(COVER);
    _glow->setTouchable(false);
    _glow->setAlpha(0.3);
    // The band starts just left of the clip, where it can't be seen.
    _glow->setX(-_glow->width());
    addChild(_image);
    addChild(_glow);
    if (_autoPlay) play();
}

void ImageWithGlow::play() {
    _isPlaying = true;
    // A sweep that is still running out after stop() would otherwise find _isPlaying true again
    // and continue beside the new one.
    if (_sweep) _sweep->kill();
    sweep();
}

void ImageWithGlow::stop(bool finishCurrentGlow) {
    _isPlaying = false;
    if (_sweep && !finishCurrentGlow) _sweep->pause();
}

void ImageWithGlow::sweep() {
    _sweep = AnimationUtils::glowSweep(_glow, std::min(_image->width(), COVER.width));
    // With the defaults the delay is 4 * 1.5 = 6, which at 1.5 times the speed lasts 4 seconds.
    _sweep->delay = repeatDelay * timeScale; // which shortens it again
    _sweep->timeScale = timeScale;
    _sweep->onComplete = guard(this, [this] {
        if (_isPlaying) sweep();
    });
}

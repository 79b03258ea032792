/*
 * Plays touches and keys at their times and saves pictures of the screen. Each frame goes through
 * onStep, which waits for begin(), lets the walker finish its steps and only then moves the clock
 * and sends the input that falls due. onDrawn follows with the pictures, which it compares with
 * the same clock. An Error from the walker or the monkey moves the clock to the end, so that the
 * pictures still to be taken show what went wrong.
 */
#include "development/Script.h"

#include "development/Control.h"
#include "development/Finger.h"
#include "platform/lattice/Graphics.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cstdio>

namespace development {

namespace {

constexpr double SWIPE_SECONDS = 0.25;
constexpr double LONGEST_STEP = 1;  // second; the game doesn't move on by more in one frame either
constexpr double LONGEST_WAIT = 60; // seconds; then what went wrong is worth a picture

void writePicture(const std::string& file, int width, int height) {
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width) * height * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // Rows of four bytes per pixel are always multiples of 4, so OpenGL adds no padding and the
    // buffer's size fits.
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());

    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    for (int y = 0; y < height; ++y) { // OpenGL's first row is the lowest
        // With a height of 3 the picture's row 0 is read from row 2 of the buffer.
        const std::uint8_t* from = pixels.data() + static_cast<std::size_t>(height - 1 - y) * width * 4;
        // The pitch may exceed width * 3, since SDL can pad its rows, so each row's start is
        // computed anew.
        auto* to =
            static_cast<std::uint8_t*>(picture->pixels) + static_cast<std::ptrdiff_t>(y) * picture->pitch;
        // Copies red, green and blue; the fourth byte, alpha, is passed over.
        for (int x = 0; x < width; ++x, from += 4, to += 3)
            std::copy_n(from, 3, to);
    }
    const bool isWritten = IMG_SavePNG(picture, file.c_str()) == 0;
    // Freed before the throw, so a failed write doesn't leak the surface.
    SDL_FreeSurface(picture);
    if (!isWritten) throw Error("Can't write " + file);
}

}

void Script::init() {
    const auto& stage = _application.stage();
    stage->addEventListener("stepFrame", this, &Script::onStep);
    stage->addEventListener("renderOverlay", this, &Script::onDrawn, std::numeric_limits<int>::min());
    _application.addEventListener("uncaughtError", this, &Script::onUncaughtError);
}

void Script::onUncaughtError(Event& error) {
    _hasFailed = true;
    if (!_application.options().isDebugger) // else the application has told it
        std::fprintf(stderr, "uncaught error: %s\n", error.data["message"].text().c_str());
}

void Script::onStep(runtime::FrameEvent& frame) {
    const double seconds = std::min(frame.seconds, LONGEST_STEP);
    drawOnlyForPictures();
    // Counts the wait only until begin(). After 60 seconds it goes on regardless, so a game that
    // hangs while loading still reaches its pictures and its end.
    if (!_hasBegun && (_waited += seconds) < LONGEST_WAIT) return;
    if (_fighter) _fighter->advance();
    // The return keeps the clock still while the walker is under way, so times count from the
    // frame after its arrival.
    if (!_walker.hasArrived()) return play([&] { _walker.advance(seconds); });
    if (_monkey) play([&] { _monkey->advance(seconds); });
    // Each frame covers the times from before up to, but not including, _time. A key at 1.0 thus
    // falls into the frame from 1.0 to 1.5 and not into the one that ends at 1.0.
    const double before = std::exchange(_time, _time + seconds);
    // The index serves as the finger's number, so touches that overlap stay separate fingers.
    for (std::size_t i = 0; i < _touches.size(); ++i)
        touch(_touches[i], i, before, _time);
    for (const auto& [moment, key] : _presses)
        if (moment >= before && moment < _time) pressKey(key);
    // True just in the frame that crosses the end, so the list is printed once.
    if (_wantsControls && before < _end && hasEnded()) std::printf("%s", describe(controlsOnStage()).c_str());
}

/// That is most of the work.
void Script::drawOnlyForPictures() const {
    constexpr double BEFORE = 0.2; // seconds
    if (!std::isfinite(_end)) return;
    // Drawing is switched on 0.2 seconds ahead: for a shot at 3 from 2.8 on. A shot without a time
    // counts as one at the end, and with no shots left nothing is watched.
    lattice::Graphics::setWatched(std::ranges::any_of(
        _shots, [this](const Options::Shot& shot) { return _time + BEFORE >= std::min(shot.time, _end); }));
}

void Script::play(const std::function<void()>& step) {
    try {
        step();
    } catch (const Error& error) {
        std::fprintf(stderr, "%s", error.what());
        _hasFailed = true;
        // Makes hasEnded() true even without a set end, because infinity is not less than
        // infinity. All remaining shots fall due with it.
        _time = _end;
        _walker = Walker({});
        _monkey.reset();
        drawOnlyForPictures(); // this frame is the last one
    }
}

void Script::touch(const Options::Touch& touch, std::size_t finger, double before, double now) {
    const double duration = touch.from == touch.to ? TAP_SECONDS : SWIPE_SECONDS;
    const auto send = [&](FingerMove move, double part) {
        moveFinger(move,
                   {touch.from.x + (touch.to.x - touch.from.x) * part,
                    touch.from.y + (touch.to.y - touch.from.y) * part},
                   static_cast<int>(finger));
    };
    const auto passes = [&](double moment) { return moment >= before && moment < now; };

    // A swipe at 1.0 lasts until 1.25. The frame from 1.0 to 1.1 puts the finger down, the one to
    // 1.2 moves it 0.8 of the way, and the one to 1.3 moves it to the end and lifts it.
    if (passes(touch.time))
        send(FingerMove::DOWN, 0);
    else if (now > touch.time && before < touch.time + duration && touch.from != touch.to)
        send(FingerMove::MOVE, std::min((now - touch.time) / duration, 1.0));
    // Not an else branch: a frame longer than the touch sends both down and up.
    if (passes(touch.time + duration)) send(FingerMove::UP, 1);
}

void Script::onDrawn() {
    const auto& stage = _application.stage();
    constexpr double ROUNDING = 1e-6;
    // A picture leaves the list once it is written, so it isn't taken again in the next frame.
    std::erase_if(_shots, [&](const Options::Shot& shot) {
        // Added frame times can fall just short: ten times 0.1 gives slightly less than 1. The
        // margin keeps such a picture from being missed in the last frame.
        if (_time + ROUNDING < std::min(shot.time, _end)) return false;
        writePicture(shot.file, stage->fullScreenWidth(), stage->fullScreenHeight());
        return true;
    });
}

}

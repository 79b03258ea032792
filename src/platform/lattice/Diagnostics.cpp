/*
 * Writes a line of speed and drawing work onto the overlay and mirrors touches. Two listeners on
 * the screen, added in init and taken off in onDispose, drive it: renderOverlay counts frames
 * until half a second is full, then rewrites the line and starts anew, and touchInput may send a
 * second touch through the same screen.
 */
#include "platform/lattice/Diagnostics.h"

#include "platform/lattice/Graphics.h"
#include "platform/lattice/Overlay.h"
#include "platform/lattice/TextField.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL_keyboard.h>

namespace lattice {

namespace {

constexpr int SECOND_FINGER = 1000; // no screen counts so many

}

void Diagnostics::init() {
    const double size = 12 * _layer->contentScaleFactor();
    _line = make<TextField>(0, 0, "", TextFormat{"ExoMedium", size, 0x00FF80});
    _line->setAutoSize("bothDirections");
    // Without an overlay the line still has to exist, since onFrame and onDispose use it
    // unchecked.
    if (const auto overlay = Overlay::current()) overlay->root()->addChild(_line);
    _screen->addEventListener("renderOverlay", this, &Diagnostics::onFrame);
    _screen->addEventListener("touchInput", this, &Diagnostics::onTouchInput);
}

void Diagnostics::onDispose() {
    _screen->removeEventListener("renderOverlay", this, &Diagnostics::onFrame);
    _screen->removeEventListener("touchInput", this, &Diagnostics::onTouchInput);
    _line->dispose();
}

void Diagnostics::onFrame(runtime::FrameEvent& frame) {
    if (Graphics::isAvailable())
        if (const unsigned error = glGetError()) trace(format("OpenGL reports error %d", error));

    ++_frames;
    _seconds += frame.seconds;
    if (_seconds < 0.5) return;
    const Layer::Statistics last = _layer->statistics();
    _line->setText(format("%d frames a second, %d draw calls, %d quads, %d new", _frames / _seconds + 0.5,
                          last.drawCalls, last.quads, last.recordedQuads));
    _frames = 0;
    _seconds = 0;
}

void Diagnostics::onTouchInput(runtime::TouchInput& input) {
    using Phase = runtime::TouchInput::Phase;
    // The touch dispatched below comes back here: finger 0 returns as 1000 and stops, or the
    // mirroring would never end.
    if (input.id >= SECOND_FINGER) return;
    // Read only at the start, so that a mirrored finger that began also ends when Ctrl is let go
    // in between.
    if (input.phase == Phase::BEGAN) _hasSecondFinger = SDL_GetModState() & KMOD_CTRL;
    if (!_hasSecondFinger) return;
    runtime::TouchInput mirrored(
        input.id + SECOND_FINGER, input.phase,
        {_screen->fullScreenWidth() - input.position.x, _screen->fullScreenHeight() - input.position.y});
    _screen->dispatchEvent(mirrored);
}

}

#include "development/Script.h"

#include "platform/lattice/Layer.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cstdio>

namespace development {

namespace {

constexpr double TAP_SECONDS = 0.08, SWIPE_SECONDS = 0.25;
constexpr double LONGEST_WAIT = 60; // seconds; then what went wrong is worth a picture

/// The system tells fingers in parts of the screen.
Point toScreenParts(Point onStage, const runtime::Stage& screen) {
    const double width = screen.fullScreenWidth(), height = screen.fullScreenHeight();
    const auto layer = lattice::Layer::current();
    const Rectangle viewport = layer ? layer->viewport() : Rectangle{0, 0, width, height};
    const double scale = viewport.width / 640;
    return {(viewport.x + onStage.x * scale) / width, (viewport.y + onStage.y * scale) / height};
}

void press(const std::string& key) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDL_GetKeyFromName(key.c_str());
    SDL_PushEvent(&event);
}

void writePicture(const std::string& file, int width, int height) {
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width) * height * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());

    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    for (int y = 0; y < height; ++y) { // OpenGL's first row is the lowest
        const std::uint8_t* from = pixels.data() + static_cast<std::size_t>(height - 1 - y) * width * 4;
        auto* to =
            static_cast<std::uint8_t*>(picture->pixels) + static_cast<std::ptrdiff_t>(y) * picture->pitch;
        for (int x = 0; x < width; ++x, from += 4, to += 3)
            std::copy_n(from, 3, to);
    }
    const bool isWritten = IMG_SavePNG(picture, file.c_str()) == 0;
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
    if (!_hasBegun && (_waited += frame.seconds) < LONGEST_WAIT) return;
    const double before = std::exchange(_time, _time + frame.seconds);
    for (std::size_t i = 0; i < _touches.size(); ++i)
        touch(_touches[i], i, before, _time);
    for (const auto& [moment, key] : _presses)
        if (moment >= before && moment < _time) press(key);
}

void Script::touch(const Options::Touch& touch, std::size_t finger, double before, double now) {
    const double duration = touch.from == touch.to ? TAP_SECONDS : SWIPE_SECONDS;
    const auto send = [&](SDL_EventType type, double part) {
        const Point at = toScreenParts({touch.from.x + (touch.to.x - touch.from.x) * part,
                                        touch.from.y + (touch.to.y - touch.from.y) * part},
                                       *_application.stage());
        SDL_Event event{};
        event.tfinger.type = type;
        event.tfinger.fingerId = static_cast<SDL_FingerID>(finger);
        event.tfinger.x = static_cast<float>(at.x);
        event.tfinger.y = static_cast<float>(at.y);
        SDL_PushEvent(&event);
    };
    const auto passes = [&](double moment) { return moment >= before && moment < now; };

    if (passes(touch.time))
        send(SDL_FINGERDOWN, 0);
    else if (now > touch.time && before < touch.time + duration && touch.from != touch.to)
        send(SDL_FINGERMOTION, std::min((now - touch.time) / duration, 1.0));
    if (passes(touch.time + duration)) send(SDL_FINGERUP, 1);
}

void Script::onDrawn() {
    const auto& stage = _application.stage();
    constexpr double ROUNDING = 1e-6;
    std::erase_if(_shots, [&](const Options::Shot& shot) {
        if (_time + ROUNDING < std::min(shot.time, _end)) return false;
        writePicture(shot.file, stage->fullScreenWidth(), stage->fullScreenHeight());
        return true;
    });
}

}

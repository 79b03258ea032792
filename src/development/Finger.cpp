/*
 * Puts touches, keys and texts into SDL's event queue, so they reach the game when it next takes
 * events from there, not during the call. Touches are converted from stage to screen first.
 * leaveFor() alone works without events, on the application and its clock.
 */
#include "development/Finger.h"

#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Clock.h"

#include <SDL2/SDL.h>

namespace development {

namespace {

/// The system tells fingers in parts of the screen.
Point toScreenParts(Point onStage) {
    const runtime::Stage& screen = *runtime::Application::current().stage();
    const double width = screen.fullScreenWidth(), height = screen.fullScreenHeight();
    const auto layer = lattice::Layer::current();
    const Rectangle viewport = layer ? layer->viewport() : Rectangle{0, 0, width, height};
    const double scale = viewport.width / 640;
    // With a viewport that starts at 100 and is 1280 wide, on a screen 1480 wide, the scale is 2:
    // stage x 320 lands at 740, which is 0.5.
    return {(viewport.x + onStage.x * scale) / width, (viewport.y + onStage.y * scale) / height};
}

}

void moveFinger(FingerMove move, Point place, int finger) {
    // In the order of FingerMove, whose values are the index.
    constexpr SDL_EventType TYPES[] = {SDL_FINGERDOWN, SDL_FINGERMOTION, SDL_FINGERUP};
    const Point at = toScreenParts(place);
    SDL_Event event{};
    event.tfinger.type = TYPES[static_cast<int>(move)];
    event.tfinger.fingerId = finger;
    event.tfinger.x = static_cast<float>(at.x);
    event.tfinger.y = static_cast<float>(at.y);
    SDL_PushEvent(&event);
}

void pressKey(const std::string& name) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDL_GetKeyFromName(name.c_str());
    SDL_PushEvent(&event);
}

void typeText(const std::string& text) {
    for (std::string rest = text; !rest.empty();) {
        const std::string character = firstCharacters(rest, 1);
        SDL_Event event{};
        event.type = SDL_TEXTINPUT;
        // No end mark is copied; the zeroed event supplies it.
        std::ranges::copy(character, event.text.text);
        SDL_PushEvent(&event);
        rest.erase(0, character.size());
    }
}

void leaveFor(double seconds) {
    auto& application = runtime::Application::current();
    application.setActive(false);
    runtime::Clock::skip(seconds * 1000);
    application.setActive(true);
}

}

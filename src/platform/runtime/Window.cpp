/*
 * Opens an SDL window with an OpenGL ES 3.0 context and turns SDL's events into those of the
 * application and the stage. deliverEvents() empties SDL's queue; quitting and hiding go to the
 * application, pointers, text and keys to the stage. Mouse and fingers share one path through
 * touch(), which remembers in _touches what is down, so that later events and cancelTouches() find
 * the same id. Drawing belongs between beginFrame() and endFrame().
 */
#include "platform/runtime/Window.h"

#include "platform/runtime/Application.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <cmath>
#include <cstdlib>

namespace runtime {

namespace {

// Stands for the mouse among the finger numbers in _touches.
constexpr std::int64_t MOUSE = -1;
constexpr double USUAL_DOTS_PER_INCH = 160;

[[noreturn]] void fail(const std::string& what) {
    throw Error(what + ": " + SDL_GetError());
}

/// SDL falls back to drivers that show nothing. Whoever names one wants that.
bool isDriverUnseen() {
    // SDL_GetHint() also sees the environment variable of that name, so a driver chosen there
    // passes.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_GetHint("SDL_VIDEODRIVER");
}

/// The largest size of the wanted shape that the screen has room for.
void fitToScreen(int& width, int& height) {
    constexpr int TITLE_BAR = 40;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return;
    // The 1.0 keeps a window that fits from growing. 1000 by 800 in a room of 1920 by 680 gives
    // min(1, 1.92, 0.8), so 800 by 640.
    const double scale = std::min({1.0, double(room.w) / width, double(room.h - TITLE_BAR) / height});
    width = static_cast<int>(width * scale);
    height = static_cast<int>(height * scale);
}

/// The game's key codes; 0 for keys that it doesn't know.
int keyCode(SDL_Keycode key) {
    struct Row {
        SDL_Keycode first, last;
        int code;
    };
    // A row maps a run of keys to a run of codes: SDLK_c is two past SDLK_a and gives 67. Keypad 0
    // has a row of its own because SDL numbers it after keypad 9.
    static constexpr Row ROWS[] = {
        {SDLK_ESCAPE, SDLK_ESCAPE, KeyEvent::BACK},
        {SDLK_AC_BACK, SDLK_AC_BACK, KeyEvent::BACK},
        {SDLK_BACKSPACE, SDLK_TAB, 8},
        {SDLK_RETURN, SDLK_RETURN, 13},
        {SDLK_KP_ENTER, SDLK_KP_ENTER, 13},
        {SDLK_END, SDLK_END, 35},
        {SDLK_HOME, SDLK_HOME, 36},
        {SDLK_LEFT, SDLK_LEFT, 37},
        {SDLK_UP, SDLK_UP, 38},
        {SDLK_RIGHT, SDLK_RIGHT, 39},
        {SDLK_DOWN, SDLK_DOWN, 40},
        {SDLK_DELETE, SDLK_DELETE, 46},
        {SDLK_0, SDLK_9, 48},
        {SDLK_a, SDLK_z, 65},
        {SDLK_KP_0, SDLK_KP_0, 96},
        {SDLK_KP_1, SDLK_KP_9, 97},
        {SDLK_F1, SDLK_F12, 112},
    };
    for (const Row& row : ROWS)
        if (key >= row.first && key <= row.last) return row.code + (key - row.first);
    return 0;
}

}

Window::Window(const StartOptions& options) {
    // Mesa's software renderer unlocks mutexes in memory that it has freed when it draws on threads of its
    // own. On ours it is also faster. Other drivers don't know the variable.
    setenv("LP_NUM_THREADS", "0", false);
    const bool isOffscreen = options.display == StartOptions::Display::OFFSCREEN;
    // SDL chooses its driver when video starts, so this must come before SDL_InitSubSystem().
    if (isOffscreen) SDL_SetHint("SDL_VIDEODRIVER", "offscreen");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    // Otherwise SDL would report a finger as a mouse too, and one tap would arrive as two touches.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("No display");
    if (!isOffscreen && isDriverUnseen())
        throw Error("No display can be used. With --offscreen the game needs none.");

    // The attributes count only for a window and context created after them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // All is drawn from far to near. With these buffers the software renderer takes twice the time.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);

    int width = options.width, height = options.height;
    // Offscreen there is no screen to fit, so the size stays as asked.
    if (!isOffscreen) fitToScreen(width, height);
    _window = SDL_CreateWindow("Vesparon", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!_window) fail("No window");
    _context = SDL_GL_CreateContext(_window);
    if (!_context) fail("No OpenGL ES 3.0");
    // Offscreen a swap needn't wait for a display's refresh.
    SDL_GL_SetSwapInterval(isOffscreen ? 0 : 1);
}

Window::~Window() {
    // The context goes before its window, and both before the video system.
    if (_context) SDL_GL_DeleteContext(_context);
    if (_window) SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

std::shared_ptr<Stage> Window::makeStage() const {
    int width, height;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    // Stays 0 when SDL can't tell, which selects the usual value below.
    float dotsPerInch = 0;
    SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window), &dotsPerInch, nullptr, nullptr);
    return make<Stage>(width, height, dotsPerInch > 0 ? dotsPerInch : USUAL_DOTS_PER_INCH);
}

// 2560 pixels across 1280 points give 2.
double Window::pixelsPerPoint() const {
    int pixels, points;
    SDL_GL_GetDrawableSize(_window, &pixels, nullptr);
    SDL_GetWindowSize(_window, &points, nullptr);
    return double(pixels) / points;
}

void Window::deliverEvents(Application& application) {
    SDL_Event event;
    while (SDL_PollEvent(&event))
        deliver(event, application);
}

void Window::deliver(const SDL_Event& event, Application& application) {
    using Phase = TouchInput::Phase;
    Stage& stage = *application.stage();
    // SDL gives mouse positions in points, so they are scaled to pixels.
    const auto mouse = [&](Phase phase, int x, int y) {
        touch(stage, MOUSE, phase, {x * pixelsPerPoint(), y * pixelsPerPoint()});
    };
    // SDL gives finger positions as fractions of the window, so they are multiplied by the stage's
    // full size.
    const auto finger = [&](Phase phase) {
        touch(stage, event.tfinger.fingerId, phase,
              {event.tfinger.x * stage.fullScreenWidth(), event.tfinger.y * stage.fullScreenHeight()});
    };

    switch (event.type) {
    case SDL_QUIT:
        application.exit();
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED || event.window.event == SDL_WINDOWEVENT_HIDDEN)
            application.setActive(false);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED || event.window.event == SDL_WINDOWEVENT_SHOWN)
            application.setActive(true);
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) mouse(Phase::BEGAN, event.button.x, event.button.y);
        break;
    case SDL_MOUSEMOTION:
        mouse(Phase::MOVED, event.motion.x, event.motion.y);
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) mouse(Phase::ENDED, event.button.x, event.button.y);
        break;
    case SDL_FINGERDOWN:
        finger(Phase::BEGAN);
        break;
    case SDL_FINGERMOTION:
        finger(Phase::MOVED);
        break;
    case SDL_FINGERUP:
        finger(Phase::ENDED);
        break;
    case SDL_TEXTINPUT:
        if (stage.isTyping()) {
            Event typed("textInput", false, event.text.text);
            stage.dispatchContained(typed);
        }
        break;
    case SDL_KEYDOWN:
        press(stage, keyCode(event.key.keysym.sym), event.key.repeat, event.key.keysym.mod & KMOD_CTRL);
        break;
    }
}

void Window::press(Stage& stage, int code, bool isRepeated, bool isControlDown) {
    // Back goes out as "keyDown" even while the stage is typing, and so its repeats are dropped
    // below.
    const bool isTyped = stage.isTyping() && code != KeyEvent::BACK;
    // A held key repeats only for typing; code 0 is a key without a row.
    if (!code || (isRepeated && !isTyped)) return;
    KeyEvent key(code, isTyped ? "editKey" : "keyDown", isControlDown);
    stage.dispatchContained(key);
}

void Window::touch(Stage& stage, std::int64_t finger, TouchInput::Phase phase, Point position) {
    auto found = _touches.find(finger);
    if (phase == TouchInput::Phase::BEGAN) {
        int id = 0; // the smallest free one
        // The map is ordered by finger, not by id, so each clash starts the search again. With ids
        // 0 and 2 down, 0 clashes, then nothing holds 1 and the new touch gets it.
        for (auto other = _touches.begin(); other != _touches.end();)
            other = other->second.id == id ? (++id, _touches.begin()) : std::next(other);
        found = _touches.insert_or_assign(finger, TouchInput(id, phase, position)).first;
    }
    if (found == _touches.end()) return; // the mouse moves without its button

    found->second.position = position;
    // A copy, because an ended touch leaves the map before the listeners run. A cancelTouches()
    // from one of them then can't cancel it as well.
    TouchInput input(found->second.id, phase, position);
    if (phase == TouchInput::Phase::ENDED) _touches.erase(found);
    stage.dispatchContained(input);
}

void Window::cancelTouches(Stage& stage) {
    // Emptying the map first lets listeners change _touches without disturbing this loop.
    for (const auto& [finger, last] : std::exchange(_touches, {})) {
        TouchInput input(last.id, TouchInput::Phase::CANCELLED, last.position);
        stage.dispatchContained(input);
    }
}

void Window::beginFrame() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // glClear() obeys the scissor and the colour mask, so settings left by earlier drawing could
    // keep parts of the old picture.
    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Window::endFrame() {
    SDL_GL_SwapWindow(_window);
}

}

#pragma once

#include "platform/runtime/Stage.h"

#include <cstdint>
#include <map>
#include <memory>

struct SDL_Window;
union SDL_Event;

namespace runtime {

class Application;
struct StartOptions;

/// The window with its graphics context, and the way from the system's events to the stage's.
class Window {
public:
    explicit Window(const StartOptions& options);
    ~Window();
    Window(const Window&) = delete;

    std::shared_ptr<Stage> makeStage() const;
    void deliverEvents(Application& application);
    /// Fingers that are still down get a "cancelled": their end will never be told.
    void cancelTouches(Stage& stage);

    void beginFrame();
    void endFrame();

private:
    void deliver(const SDL_Event& event, Application& application);
    void press(Stage& stage, int code, bool isRepeated, bool isControlDown);
    void touch(Stage& stage, std::int64_t finger, TouchInput::Phase phase, Point position);
    double pixelsPerPoint() const;

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    std::map<std::int64_t, TouchInput> _touches; // those that are down, by the system's number
};

}

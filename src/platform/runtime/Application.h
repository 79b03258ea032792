#pragma once

#include "platform/runtime/Stage.h"

#include <functional>
#include <string>

namespace runtime {

struct Device;
class Mixer;
class Network;

struct StartOptions {
    enum class Display {
        WINDOW,    // a real window
        OFFSCREEN, // the real drawing code without a window, and a silent sound output
        NONE       // no graphics context at all: rules, boards and screens can still be stepped
    };
    Display display = Display::WINDOW;
    int width = 640, height = 1136;
    std::string applicationFolder = {}; // "app:/"; empty: the folder "app" beside the program
    std::string storageFolder = {};     // "app-storage:/"; empty: one that ends with the application
    std::string settingsFile = {};      // empty: the sample settings
    bool isDebugger = true;
};

/// The program as the device sees it, and its one loop. Everything of the game happens on this thread.
/// Events: "activate", "deactivate", "exiting", "uncaughtError" (data: type and message).
class Application : public EventDispatcher {
public:
    explicit Application(StartOptions options);
    ~Application() override;

    /// The one that runs; made anew by each test.
    static Application& current();
    static bool exists();

    /// With the folders that were found for the empty ones.
    const StartOptions& options() const;
    Device& device();
    Network& network();
    Mixer& mixer();
    const std::shared_ptr<Stage>& stage() const;
    bool hasGraphics() const;

    /// Runs in real time until exit(). Gives the program's status.
    int run();
    /// Moves clocks, timers, posted answers and one frame on by this much time. It waits for what runs in the
    /// background, and for servers a few milliseconds, so that the same steps give the same frames.
    void step(double milliseconds);
    void exit(int status = 0);
    bool isExiting() const;

    /// Runs on the main loop, before the next frame. The one call that other threads may make.
    void post(std::function<void()> work);
    /// Runs the work on another thread and then its end on the main loop. The work touches nothing shared.
    /// The end comes also when the work fails.
    void inBackground(std::function<void()> work, std::function<void()> done);

    bool isActive() const;
    void setActive(bool active); // raises "deactivate" or "activate" here first, then on the stage
    void runWhenActive(std::function<void()> work);

    /// While suspended no frame is raised; timers, transfers and answers go on.
    void suspendFrames(bool suspended);

protected:
    void init() override;
    void onDispose() override;

private:
    void serve(); // the system's events, due timers and posted answers
    void raiseFrame(double seconds);
    std::vector<std::function<void()>> takePosted();
    void onUncaught(std::exception_ptr error);

    struct State;
    std::unique_ptr<State> _state;
};

}

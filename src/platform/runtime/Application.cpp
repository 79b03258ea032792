/*
 * Runs the program's loop and gives other code access to the one running application. run() and
 * step() share a round: serve() handles window events, timers, network, sound and posted work,
 * then raiseFrame() raises the frame's events on the stage. run() waits for real time, while
 * step() moves the clock itself. Work given to inBackground() runs on a worker, and its answer
 * comes back through the list of posted work, so it runs on the thread that calls serve(). The
 * mutex guards just that list and its counter.
 */
#include "platform/runtime/Application.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Device.h"
#include "platform/runtime/Folders.h"
#include "platform/runtime/Mixer.h"
#include "platform/runtime/Network.h"
#include "platform/runtime/Settings.h"
#include "platform/runtime/Store.h"
#include "platform/runtime/Timer.h"
#include "platform/runtime/Window.h"
#include "platform/runtime/Workers.h"
#include "platform/runtime/services/Service.h"

#include <map>
#include <mutex>

namespace runtime {

namespace {

Application* running = nullptr;

using Work = std::vector<std::function<void()>>;

}

struct Application::State {
    explicit State(StartOptions start)
        : options(std::move(start)), folders(options),
          mixer(options.display != StartOptions::Display::WINDOW) {
        device.isDebugger = options.isDebugger;
    }

    // Must stay ahead of folders and mixer: both are built from it, and members are made in the
    // order of their declaration.
    StartOptions options;
    Folders folders;
    Device device;
    std::unique_ptr<Window> window;
    std::shared_ptr<Stage> stage;
    Mixer mixer;
    Network network;
    Work whenActive;
    bool isActive = true, areFramesSuspended = false, isExiting = false, isReporting = false;
    int status = 0;

    // The number is drawn when work is asked for, not when it is finished. If a background job got
    // 5 and a later post() got 6, and both are ready at the next serve(), 5 runs first; if 5 isn't
    // ready, 6 doesn't wait for it.
    std::uint64_t takeNumber() {
        const std::lock_guard lock(postedMutex);
        return nextNumber++;
    }
    void post(std::uint64_t number, std::function<void()> work) {
        {
            const std::lock_guard lock(postedMutex);
            posted[number] = std::move(work);
        }
        network.wake();
    }

    std::mutex postedMutex;
    std::uint64_t nextNumber = 0;
    std::map<std::uint64_t, std::function<void()>> posted; // in the order in which they were asked for
    Workers workers;                                       // ends first: it may still post
};

Application::Application(StartOptions options) : _state(std::make_unique<State>(std::move(options))) {}

Application::~Application() {
    _state->workers.wait(); // what is being written gets written
    // An application that didn't get through init() leaves the services, stores and handler of the
    // running one alone.
    if (running != this) return;
    Service::forgetAll();
    Store::forgetAll();
    setUncaughtHandler(nullptr);
    running = nullptr;
}

void Application::init() {
    const StartOptions& options = _state->options;
    setTracing(options.isDebugger);
    if (options.display == StartOptions::Display::NONE) {
        _state->stage = make<Stage>(options.width, options.height, 160);
    } else {
        _state->window = std::make_unique<Window>(options);
        _state->stage = _state->window->makeStage();
    }
    Settings::load(options.settingsFile);
    // Until here current() throws, so neither the window nor the settings can use it while they
    // are made. If one of them fails, running stays as it was.
    running = this;
    setUncaughtHandler([this](std::exception_ptr error) { onUncaught(error); });
}

void Application::onDispose() {
    exit();
    EventDispatcher::onDispose();
}

Application& Application::current() {
    if (!running) throw Error("No application runs");
    return *running;
}

bool Application::exists() {
    return running != nullptr;
}

const StartOptions& Application::options() const {
    return _state->options;
}

const std::shared_ptr<Stage>& Application::stage() const {
    return _state->stage;
}

Device& Application::device() {
    return _state->device;
}

Network& Application::network() {
    return _state->network;
}

Mixer& Application::mixer() {
    return _state->mixer;
}

bool Application::hasGraphics() const {
    return _state->window != nullptr;
}

int Application::run() {
    constexpr double NEARLY = 1.5;      // a frame that is due so soon is due: the screen has its own rhythm
    constexpr double LONGEST_WAIT = 10; // the system's events are looked for this often

    double last = Clock::exactTicks(), due = last;
    while (serve(), !isExiting()) {
        const double now = Clock::exactTicks();
        if (now < due - NEARLY) {
            _state->network.wait(std::min({due - now, Timer::untilNext(), LONGEST_WAIT}));
            continue;
        }
        // Counting from the due time keeps the rhythm: at 60 frames a second, a frame due at 100
        // and raised at 99 puts the next at 116.7. After a delay the missed frames are dropped:
        // due at 100 but raised at 150, the next is due at 150, not at 116.7.
        due = std::max(due + 1000 / stage()->frameRate(), now);
        raiseFrame((now - last) / 1000);
        last = now;
    }
    return _state->status;
}

void Application::step(double milliseconds) {
    constexpr double LONGEST_WAIT = 20; // time runs no faster than a server's, within reason

    Clock::advance(milliseconds);
    // A step of 100 ms gives the network 20 at most, while the frame still gets its full 0.1
    // seconds.
    _state->network.settle(std::min(milliseconds, LONGEST_WAIT));
    serve();
    raiseFrame(milliseconds / 1000);
}

void Application::serve() {
    if (_state->window) _state->window->deliverEvents(*this);
    Timer::fireDue();
    _state->network.serve();
    _state->mixer.serve();
    // With a stepped clock the background work must be finished before the posted work is taken,
    // so that its answers come within the same step.
    if (Clock::isStepped()) _state->workers.wait();
    // What these functions post themselves goes into a fresh list and waits for the next serve().
    // The exchange frees each function, with all it holds, before the next one runs.
    for (auto& work : takePosted())
        runContained(std::exchange(work, nullptr));
}

void Application::raiseFrame(double seconds) {
    if (_state->areFramesSuspended || isExiting()) return;
    if (_state->window) _state->window->beginFrame();
    for (const char* type : {"stepFrame", "renderFrame", "renderOverlay"}) {
        FrameEvent frame(type, seconds);
        stage()->dispatchContained(frame);
    }
    if (_state->window) _state->window->endFrame();
}

void Application::exit(int status) {
    if (isExiting()) return;
    // Set before the event, so a listener that calls exit() again returns at once and the first
    // status stays. Flushing follows the event, so what listeners store at the last moment is
    // written too.
    _state->isExiting = true;
    _state->status = status;
    Event exiting("exiting");
    dispatchContained(exiting);
    Store::flushAll();
}

bool Application::isExiting() const {
    return _state->isExiting;
}

void Application::post(std::function<void()> work) {
    _state->post(_state->takeNumber(), std::move(work));
}

// Only empties the list under the lock. The work runs after that, because it may call post(),
// which would block for good on a mutex that its own thread holds.
std::vector<std::function<void()>> Application::takePosted() {
    const std::lock_guard lock(_state->postedMutex);
    Work all;
    for (auto& [number, work] : std::exchange(_state->posted, {}))
        all.push_back(std::move(work));
    return all;
}

void Application::inBackground(std::function<void()> work, std::function<void()> done) {
    // Both functions go back with the answer: what they hold must be freed on this thread.
    const std::uint64_t number = _state->takeNumber();
    _state->workers.add([this, number, work = std::move(work), done = std::move(done)]() mutable {
        std::exception_ptr error;
        try {
            work();
        } catch (...) {
            error = std::current_exception();
        }
        _state->post(number, [work = std::move(work), done = std::move(done), error] {
            // A failure doesn't hold back done(), which must cope with work that is half finished.
            if (error) reportUncaught(error);
            if (done) done();
        });
    });
}

bool Application::isActive() const {
    return _state->isActive;
}

void Application::setActive(bool active) {
    if (_state->isActive == active) return;
    _state->isActive = active;
    if (!active && _state->window) _state->window->cancelTouches(*stage());

    const char* type = active ? "activate" : "deactivate";
    Event onApplication(type), onStage(type);
    dispatchContained(onApplication);
    stage()->dispatchContained(onStage);
    if (!active) return Store::flushAll();
    // The list is taken out first: if one of these functions makes the application inactive again,
    // newly deferred work goes into a list that isn't being walked.
    for (const auto& work : std::exchange(_state->whenActive, {}))
        runContained(work);
}

void Application::runWhenActive(std::function<void()> work) {
    if (isActive())
        work();
    else
        _state->whenActive.push_back(std::move(work));
}

void Application::suspendFrames(bool suspended) {
    _state->areFramesSuspended = suspended;
}

void Application::onUncaught(std::exception_ptr error) {
    std::string message = "unknown error";
    try {
        // Thrown again just to learn its type; whatever isn't a std::exception keeps the text
        // above.
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        message = known.what();
    } catch (...) {
    }
    trace("uncaught error: " + message);
    if (_state->isReporting) return; // raised by a listener of the report itself

    _state->isReporting = true;
    Event report("uncaughtError", false, Value::newTable({{"type", "uncaughtError"}, {"message", message}}));
    dispatchContained(report);
    _state->isReporting = false;
}

}

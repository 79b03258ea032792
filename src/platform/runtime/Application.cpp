#include "platform/runtime/Application.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Timer.h"
#include "platform/runtime/Window.h"
#include "platform/runtime/Workers.h"

#include <chrono>
#include <cstdio>

namespace runtime {

namespace {

Application* running = nullptr;

/// What other threads hand over to the main loop.
class Inbox {
public:
    void add(std::function<void()> work) {
        {
            const std::lock_guard lock(_mutex);
            _work.push_back(std::move(work));
        }
        _arrived.notify_one();
    }
    std::vector<std::function<void()>> take() {
        const std::lock_guard lock(_mutex);
        return std::exchange(_work, {});
    }
    void waitFor(double milliseconds) {
        std::unique_lock lock(_mutex);
        _arrived.wait_for(lock, std::chrono::duration<double, std::milli>(milliseconds),
                          [this] { return !_work.empty(); });
    }

private:
    std::mutex _mutex;
    std::condition_variable _arrived;
    std::vector<std::function<void()>> _work;
};

}

struct Application::State {
    StartOptions options;
    std::unique_ptr<Window> window;
    std::shared_ptr<Stage> stage;
    Inbox inbox;
    std::vector<std::function<void()>> whenActive;
    bool isActive = true, areFramesSuspended = false, isExiting = false, isReporting = false;
    int status = 0;
    Workers workers; // last: it ends first and may still post
};

Application::Application(StartOptions options) : _state(std::make_unique<State>()) {
    _state->options = std::move(options);
}

Application::~Application() {
    if (running == this) {
        running = nullptr;
        setUncaughtHandler(nullptr);
    }
}

void Application::init() {
    const StartOptions& options = _state->options;
    if (options.display == StartOptions::Display::NONE) {
        _state->stage = make<Stage>(options.width, options.height, 160);
    } else {
        _state->window = std::make_unique<Window>(options);
        _state->stage = _state->window->makeStage();
    }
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
            _state->inbox.waitFor(std::min({due - now, Timer::untilNext(), LONGEST_WAIT}));
            continue;
        }
        due = std::max(due + 1000 / stage()->frameRate(), now);
        raiseFrame((now - last) / 1000);
        last = now;
    }
    return _state->status;
}

void Application::step(double milliseconds) {
    Clock::advance(milliseconds);
    _state->workers.wait();
    serve();
    raiseFrame(milliseconds / 1000);
}

void Application::serve() {
    if (_state->window) _state->window->deliverEvents(*this);
    Timer::fireDue();
    for (auto& work : _state->inbox.take())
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
    _state->isExiting = true;
    _state->status = status;
    Event exiting("exiting");
    dispatchContained(exiting);
}

bool Application::isExiting() const {
    return _state->isExiting;
}

void Application::post(std::function<void()> work) {
    _state->inbox.add(std::move(work));
}

void Application::inBackground(std::function<void()> work, std::function<void()> done) {
    // Both functions go back with the answer: what they hold must be freed on this thread.
    _state->workers.add([this, work = std::move(work), done = std::move(done)]() mutable {
        std::exception_ptr error;
        try {
            work();
        } catch (...) {
            error = std::current_exception();
        }
        post([work = std::move(work), done = std::move(done), error] {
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
    if (!active) return;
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
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        message = known.what();
    } catch (...) {
    }
    if (options().isDebugger) std::fprintf(stderr, "uncaught error: %s\n", message.c_str());
    if (_state->isReporting) return; // raised by a listener of the report itself

    _state->isReporting = true;
    Event report("uncaughtError", false, Value::newTable({{"type", "uncaughtError"}, {"message", message}}));
    dispatchContained(report);
    _state->isReporting = false;
}

}

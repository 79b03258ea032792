#pragma once

#include "development/Fighter.h"
#include "development/Monkey.h"
#include "development/Walker.h"
#include "platform/runtime/Application.h"

namespace development {

/// Plays the touches of the command line through the system's own events, and takes its pictures. Its time
/// begins with begin(), so that loading doesn't count.
class Script : public Object {
public:
    Script(const Options& options, runtime::Application& application, LocalBackend* backend)
        : _walker(options.steps), _wantsControls(options.wantsControls), _touches(options.touches),
          _presses(options.presses), _shots(options.shots),
          _end(options.runSeconds.value_or(std::numeric_limits<double>::infinity())),
          _application(application) {
        if (options.monkey) _monkey.emplace(*options.monkey, backend);
        if (options.parameters.has("computer"))
            _fighter.emplace(leadingInteger(options.parameters["computer"]));
    }

    void begin() { _hasBegun = true; }
    /// Never without an end on the command line.
    bool hasEnded() const { return _time >= _end; }
    /// True after an error that nobody caught.
    bool hasFailed() const { return _hasFailed; }

protected:
    void init() override;

private:
    void onUncaughtError(Event& error);
    void onStep(runtime::FrameEvent& frame);
    void onDrawn();
    /// Ends everything when the game offers no way on.
    void play(const std::function<void()>& step);
    void drawOnlyForPictures() const;
    void touch(const Options::Touch& touch, std::size_t finger, double before, double now);

    Walker _walker;
    std::optional<Monkey> _monkey;
    std::optional<Fighter> _fighter;
    bool _wantsControls;
    std::vector<Options::Touch> _touches;
    std::vector<Options::Press> _presses;
    std::vector<Options::Shot> _shots;
    double _end, _time = 0, _waited = 0; // seconds
    bool _hasBegun = false, _hasFailed = false;
    runtime::Application& _application;
};

}

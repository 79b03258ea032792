/*
 * Works through a queue of scripted steps, driven by repeated calls of advance. Typing and
 * switching the network finish within one call, while a tap or an absence stays at the front of
 * the queue until its timers have run. A tap presses in one call and lifts in a later one; _isDown
 * tells which half is due.
 */
#include "development/Walker.h"

#include "development/Control.h"
#include "development/Finger.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Network.h"

namespace development {

namespace {

constexpr double REST_SECONDS = 0.3; // until what moved in is ready to be pressed
constexpr double LOOK_SECONDS = 2;   // at what came of the last touch
constexpr double PATIENCE = 600;     // seconds: a battle may lie between

}

void Walker::advance(double seconds) {
    if (hasArrived()) return;
    // A copy, because touch pops the queue while it still holds a reference to the text.
    const Options::Step step = _steps.front();
    if (step.kind == Options::Step::TAP) return touch(step.text, seconds);
    if (step.kind == Options::Step::AWAY) return leave(readNumber(step.text), seconds);
    if (step.kind == Options::Step::TYPE)
        typeText(step.text);
    else
        runtime::Application::current().network().setReachable(step.text == "on");
    _steps.pop_front();
}

void Walker::leave(double hours, double seconds) {
    if ((_atRest += seconds) < LOOK_SECONDS) return;
    _atRest = _sinceTouch = 0;
    leaveFor(hours * 3600);
    _steps.pop_front();
}

void Walker::touch(const std::string& wanted, double seconds) {
    _sinceTouch += seconds;
    if (_isDown) {
        if (_sinceTouch < TAP_SECONDS) return;
        moveFinger(FingerMove::UP, _place);
        _isDown = false;
        _sinceTouch = _atRest = 0;
        // A tap on the lesson's mask keeps the step, so the wanted control is looked for again.
        if (!_isLesson) _steps.pop_front();
        return;
    }
    auto control = findControl(wanted);
    _isLesson = !control;
    if (_isLesson) control = findControl("InvertedMask");
    if (!control && _sinceTouch > PATIENCE)
        throw Error("There is no \"" + wanted + "\" to touch, but\n" + describe(controlsOnStage()));
    const bool isStill = control && control->place == _place;
    // Movement starts the count anew. With calls 0.2 s apart, a control at a new place gives 0,
    // 0.2 and 0.4, so the third call presses.
    _atRest = isStill ? _atRest + seconds : 0;
    if (control) _place = control->place;
    if (_atRest < REST_SECONDS) return;
    moveFinger(FingerMove::DOWN, _place);
    _isDown = true;
    _sinceTouch = 0;
}

}

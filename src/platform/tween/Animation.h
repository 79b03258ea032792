#pragma once

#include "platform/core/Core.h"

#include <optional>

namespace tween {

class Animation;
class Timeline;
using AnimationPtr = std::shared_ptr<Animation>;

/// What runs for a time: a tween, a call or a timeline. Callers hold it to steer it; what runs is kept alive
/// without them.
class Animation : public Object {
public:
    double delay = 0;      // before the first run
    int runs = 1;          // 0: without end
    double runDelay = 0;   // between two runs
    double timeScale = 1;  // 2 is twice as fast, delays included
    Callback<> onComplete; // after the last run

    void play();
    void pause() { _isPaused = true; }
    bool isPaused() const { return _isPaused; }
    /// Ends it where it is, without callbacks.
    void kill() { dispose(); }
    bool isOver() const { return disposed() || _phase == Phase::OVER || isAbandoned(); }
    /// It ends silently once its owner is disposed.
    void setOwner(const Object* owner);

    /// Seconds of the present run, at a time scale of 1.
    double time() const { return _time; }
    /// Seconds of one run.
    virtual double length() const = 0;
    /// From the start of the delay to the end of the last run. An endless animation counts with one run.
    double wholeLength() const;

protected:
    /// What begins and ends within so many seconds happens at the same moment, ends first.
    static constexpr double SAME_MOMENT = 0.0001;
    static constexpr double NEVER = std::numeric_limits<double>::infinity();

    /// A run. It may begin late, when its moment lay within a step.
    virtual void beginRun() {}
    virtual void showRun() {}
    virtual void endRun() {}

    /// A timeline passes these on to what it holds.
    virtual void admitInside() {} // those begin that were added since the last frame
    virtual double untilNextInside() const { return NEVER; }
    virtual bool isBusyInside() const { return false; }
    virtual void passInside(double) {}
    enum class Change { END, BEGIN };
    virtual void meetInside(Change, double) {}

    /// True when what it acts on or belongs to is disposed.
    virtual bool isAbandoned() const { return _owner && !_owner->lock(); }
    virtual bool actsOn(const std::function<bool(const Object&)>& isMeant) const;

    int currentRun() const { return _run; }
    bool isRunning() const { return _phase == Phase::RUNNING; }

private:
    friend class Timeline;
    friend class Root;
    enum class Phase { WAITING, RUNNING, OVER };

    /// Goes back before the first run, which should have begun so many seconds ago.
    void enter(double late);
    bool isStill() const { return _joinsAt || _isPaused || timeScale <= 0 || isOver(); }

    // The steps of a frame: time passes up to the next moment at which something ends or begins, that
    // happens, and so on; at the end everything shows where it stands. Seconds are those of the parent.
    double untilNext() const;
    void pass(double seconds);
    void meet(Change change, double within);
    void show();
    double untilRunEnds() const { return isBusyInside() ? NEVER : length() - _time; }
    void finishRun();

    Timeline* _parent = nullptr;
    double _place = 0;              // in the parent's run
    std::optional<double> _joinsAt; // the same, while it waits for the next frame to join
    std::optional<Lifeline> _owner;
    Phase _phase = Phase::WAITING;
    double _wait = 0; // until the next run begins
    double _time = 0;
    int _run = 0;
    bool _isPaused = false;
};

/// A function that is called after a delay.
class Call : public Animation {
public:
    Call(double seconds, Callback<> function) {
        delay = seconds;
        onComplete = std::move(function);
    }
    double length() const override { return 0; }
};

}

#pragma once

#include "platform/lattice/Fingertip.h"
#include "platform/lattice/Swipe.h"
#include "platform/lattice/Tap.h"
#include "platform/runtime/Stage.h"

#include <deque>
#include <map>

namespace lattice {

/// Turns fingers on the screen into "touch" events, taps and swipes.
class TouchProcessor {
public:
    explicit TouchProcessor(Stage2D& stage) : _stage(stage) {}

    /// Waits for the next frame. The position is the stage's.
    void enqueue(int id, runtime::TouchInput::Phase phase, Point position) {
        _inputs.push_back({id, phase, position});
    }
    void process();
    /// All fingers have to be lifted and put down again.
    void cancel();
    /// What a finger touches there: the topmost object, or else a button right beside it.
    static DisplayObjectPtr objectAt(Stage2D& stage, Point position);

private:
    struct Input {
        int id;
        runtime::TouchInput::Phase phase;
        Point position;
    };
    struct Touch {
        void aimAt(DisplayObjectPtr object);
        DisplayObjectPtr target;
        std::vector<DisplayObjectPtr> path; // the target and all above it, as they were at the start
        DisplayObjectPtr taker;
        Point start, previous, position;
        bool hasMovedFar = false;
        std::vector<std::shared_ptr<Swipe>> swiped; // each fires once for a touch
    };

    void process(const Input& input);
    void begin(const Input& input);
    void move(int id, Touch& touch, Point position);
    void tell(int id, Touch& touch, TouchPhase phase);
    void recognizeSwipes(Touch& touch);
    void recognizeTap(const Touch& touch);
    bool isReachable(const DisplayObject& target) const;
    /// On what the finger stands now. A button that it has pressed from beside keeps it as long, until
    /// something covers the button.
    DisplayObjectPtr objectUnder(const Touch& touch) const;

    static std::shared_ptr<Fingertip> fingertipOf(const DisplayObject& object);
    static bool isInButton(const DisplayObject* object);
    static Rectangle areaOf(DisplayObject& button);
    static Point nearestPlaceOn(DisplayObject& button, Point position);
    static void collectButtons(const DisplayObjectPtr& object, Point position,
                               std::vector<DisplayObjectPtr>& near);

    Stage2D& _stage;
    std::deque<Input> _inputs;
    std::map<int, Touch> _touches;
};

}

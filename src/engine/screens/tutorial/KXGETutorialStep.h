#pragma once

#include "platform/core/Core.h"

struct KXGETutorialStep {
    std::string text;
    Rectangle area; // of the text, on the stage
};

/// A place that stays bright and can be pressed.
struct KXGETutorialBound {
    Rectangle place;
    double radious = 0; // as much as the side makes a circle
    /// From where the indicator points: 0 left, 90 above, 180 right, 270 below; below 0 there is none.
    int direction = 0;
    // What a press raises, as the covered button would
    std::string eventId = {};
    std::shared_ptr<EventDispatcher> dispatcher = nullptr;
    Value bundle = {};
    /// Or the step waits for what comes of the press.
    bool endsStep = true;

    bool hasIndicator() const { return direction >= 0; }
};

#pragma once

#include "engine/screens/tutorial/KXGETutorialStep.h"

/// What stays bright in each step of a tutorial. Shared with the view that shows the steps: a screen may add
/// a later step's places while an earlier one shows.
class TutorialBounds : public Object {
public:
    using Step = std::vector<KXGETutorialBound>;

    /// As the direction of a step's only place: an arrow bobs above it in place of a hand, and what lies
    /// there feels every press.
    static constexpr int ARROW = 360;

    explicit TutorialBounds(std::vector<Step> places = {}) : steps(std::move(places)) {}

    std::vector<Step> steps;
};
using TutorialBoundsPtr = std::shared_ptr<TutorialBounds>;

/// The places of the first step, of the second, and so on.
inline TutorialBoundsPtr tutorialBounds(std::vector<TutorialBounds::Step> steps) {
    return make<TutorialBounds>(std::move(steps));
}

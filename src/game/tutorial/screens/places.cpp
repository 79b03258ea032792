/*
 * Builds the bright places of a tutorial step and hands the finished steps over. A control is
 * reduced to its rectangle at the moment of the call, so later movement isn't followed.
 * pressedPlace() completes a copy of a place with the event, its dispatcher and its data, and
 * readyForTutorial() sends all steps with one event from the view.
 */
#include "game/tutorial/screens/places.h"

#include "game/base/ScreenManager.h"
#include "game/base/header/Header.h"

KXGETutorialBound brightPlace(const Rectangle& onStage, HandSide hand) {
    constexpr double RADIUS = 40;
    return {.place = onStage, .radious = RADIUS, .direction = hand};
}

KXGETutorialBound brightPlace(lattice::DisplayObject& control, HandSide hand) {
    return brightPlace(control.bounds(nullptr), hand);
}

KXGETutorialBound pressedPlace(KXGETutorialBound place, const std::shared_ptr<EventDispatcher>& view,
                               const char* event, Value data) {
    place.eventId = event;
    place.dispatcher = view;
    place.bundle = std::move(data);
    return place;
}

KXGETutorialBound menuButtonPlace() {
    const auto header = getModel<ScreenManager>()->header();
    // Not its place on the stage: after a battle the header is still on its way in.
    return brightPlace(header->menuBtn()->bounds(header.get()), RIGHT);
}

void readyForTutorial(lattice::DisplayObject& view, std::vector<TutorialBounds::Step> steps) {
    view.dispatchEvent(Tutorial::EVENT_READY_FOR_TUTORIAL, true, tutorialBounds(std::move(steps)));
}

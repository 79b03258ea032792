#pragma once

#include "game/gui/tutorial/Tutorial.h"

// What stays bright while a step shows.

/// Where the hand stands that points at a place.
enum HandSide { NOWHERE = -1, LEFT = 0, ABOVE = 90, RIGHT = 180, BELOW = 270 };

KXGETutorialBound brightPlace(const Rectangle& onStage, HandSide hand);
/// A control, as it lies on the stage now.
KXGETutorialBound brightPlace(lattice::DisplayObject& control, HandSide hand);
/// What lies below doesn't feel the press; the view tells it as an event instead.
KXGETutorialBound pressedPlace(KXGETutorialBound place, const std::shared_ptr<EventDispatcher>& view,
                               const char* event, Value data = {});
/// The button that opens the header's shortcuts.
KXGETutorialBound menuButtonPlace();

/// For a guided screen's view, once everything has its place.
void readyForTutorial(lattice::DisplayObject& view, std::vector<TutorialBounds::Step> steps);

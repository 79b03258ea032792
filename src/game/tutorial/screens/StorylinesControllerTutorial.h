/*
 * After the view's animation, points at the first act of one story: from _vey if
 * seletedGenerationOnStart equals CAMPAING_TYPE_VEY, and from _zor for every other value.
 */
#pragma once

#include "game/screens/campaign/StorylinesController.h"
#include "game/tutorial/screens/GuidedScreen.h"
#include "game/tutorial/screens/places.h"

class StorylinesViewTutorial : public StorylinesView {
public:
    void onAnimationFinished() override {
        StorylinesView::onAnimationFinished();
        const bool isVey = clientData().seletedGenerationOnStart == GlobalConstants::CAMPAING_TYPE_VEY;
        readyForTutorial(*this, {{brightPlace(*(isVey ? _vey : _zor).acts->rendererAt(0), RIGHT)}});
    }
};

/// Leads to the first act of the story that the player has begun with.
class StorylinesControllerTutorial : public GuidedScreen<StorylinesController, StorylinesViewTutorial,
                                                         TutorialManager::CALLED_BY_STORYLINES> {};

#pragma once

#include "game/screens/stardock/StarshipCompartmentController.h"
#include "game/tutorial/screens/GuidedPage.h"
#include "game/tutorial/screens/places.h"

class StarshipCompartmentViewTutorial : public StarshipCompartmentView {
public:
    void onPageShown() override {
        const auto& crew = _boxDetailCompartment->compartmentComponent()->listPendingCrew();
        if (crew->collection()->size() > 0) readyForTutorial(*this, {{brightPlace(*crew, ABOVE)}});
    }
};

/// Asks for the first crew member.
class StarshipCompartmentControllerTutorial
    : public HintPage<StarshipCompartmentController, StarshipCompartmentViewTutorial,
                      TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS> {
protected:
    void onAddHeroToShipProcessComplete() override { moveOn(); }
};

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
    : public GuidedPage<StarshipCompartmentController, StarshipCompartmentViewTutorial,
                        TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS> {
protected:
    KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places, Callback<> onEnded) override {
        return tutorials().showAsyncTutorial(TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS, *view(),
                                             places, std::move(onEnded));
    }
    void onAddHeroToShipProcessComplete() override { moveOn(); }
};

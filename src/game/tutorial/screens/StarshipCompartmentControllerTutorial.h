#pragma once

#include "game/screens/stardock/StarshipCompartmentController.h"
#include "game/tutorial/screens/GuidedPage.h"
#include "game/tutorial/screens/places.h"

class StarshipCompartmentViewTutorial : public StarshipCompartmentView {
public:
    void onPageShown() override {
        const auto& crew = _boxDetailCompartment->compartmentComponent()->listPendingCrew();
        readyForTutorial(*this, {{brightPlace(*crew, ABOVE)}});
    }
};

/// Asks for the first crew member.
class StarshipCompartmentControllerTutorial
    : public HintPage<StarshipCompartmentController, StarshipCompartmentViewTutorial,
                      TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS> {
protected:
    bool isStepDue() const override {
        const ShipVO& ship = *model()->shipVO;
        return !model()->crewAvailable.empty() &&
               static_cast<int>(ship.crew.size()) < ship.getCurrentNumberSlotsCrewAvailable();
    }
    void onAddHerotoShipAnimation(const CompartmentMove& move, Callback<> complete) override {
        learn(TutorialKeys::TUTORIAL_SHIP_COMPARTMENTS);
        HintPage::onAddHerotoShipAnimation(move, std::move(complete));
    }
};

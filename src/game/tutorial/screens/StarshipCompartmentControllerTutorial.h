#pragma once

#include "game/screens/stardock/StarshipCompartmentController.h"
#include "game/tutorial/screens/GuidedPage.h"
#include "game/tutorial/screens/places.h"

class StarshipCompartmentViewTutorial : public StarshipCompartmentView {
public:
    void onPageShown() override {
        const auto& crew = _boxDetailCompartment->compartmentComponent()->listPendingCrew();
        if (hasPlace() && crew->collection()->size() > 0)
            readyForTutorial(*this, {{brightPlace(*crew, ABOVE)}});
    }

private:
    bool hasPlace() const {
        const ShipVO& ship = *modelAs<StarshipCompartmentModel>().shipVO;
        return static_cast<int>(ship.crew.size()) < ship.getCurrentNumberSlotsCrewAvailable();
    }
};

/// Asks for the first crew member.
class StarshipCompartmentControllerTutorial
    : public HintPage<StarshipCompartmentController, StarshipCompartmentViewTutorial,
                      TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS> {
protected:
    void onAddHeroToShipProcessComplete() override { moveOn(); }
};

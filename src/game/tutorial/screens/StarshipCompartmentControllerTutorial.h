/*
 * Points at the list of pending crew when the page is shown. The step is due only while that list
 * is visible, crew is available and the ship has room for more.
 */
#pragma once

#include "game/screens/stardock/StarshipCompartmentController.h"
#include "game/tutorial/screens/GuidedPage.h"
#include "game/tutorial/screens/places.h"

class StarshipCompartmentViewTutorial : public StarshipCompartmentView {
public:
    void onPageShown() override { readyForTutorial(*this, {{brightPlace(*candidates(), ABOVE)}}); }
    /// Not its weapons.
    bool showsCrew() const { return candidates()->visible(); }

private:
    const ListWithRenderersPtr& candidates() const {
        return _boxDetailCompartment->compartmentComponent()->listPendingCrew();
    }
};

/// Asks for the first crew member.
class StarshipCompartmentControllerTutorial
    : public HintPage<StarshipCompartmentController, StarshipCompartmentViewTutorial,
                      TutorialManager::CALLED_BY_DETAIL_SHIP_COMPARTMENTS> {
protected:
    // With 1 member aboard and 2 slots the step is due; with 2 aboard, 2 < 2 fails and it isn't.
    bool isStepDue() const override {
        const ShipVO& ship = *model()->shipVO;
        return static_cast<StarshipCompartmentViewTutorial&>(*view()).showsCrew() &&
               !model()->crewAvailable.empty() &&
               static_cast<int>(ship.crew.size()) < ship.getCurrentNumberSlotsCrewAvailable();
    }
};

#pragma once

#include "game/screens/stardock/StarshipFeaturesController.h"
#include "game/tutorial/screens/GuidedPage.h"

class StarshipFeaturesViewTutorial : public StarshipFeaturesView {
public:
    void onPageShown() override;
};

/// Has the player raise a power, then turns to the ship's values.
class StarshipFeaturesControllerTutorial
    : public GuidedPage<StarshipFeaturesController, StarshipFeaturesViewTutorial,
                        TutorialManager::CALLED_BY_DETAIL_SHIP_FEATURES> {
protected:
    bool isStepDue() const override { return canRaisePower(*model()->unit); }
    void onIncreaseLevelPowerSuccess() override;
};

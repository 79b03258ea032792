#pragma once

#include "game/screens/stardock/StarshipFeaturesController.h"
#include "game/tutorial/screens/GuidedPage.h"

class StarshipFeaturesViewTutorial : public StarshipFeaturesView {
public:
    void onPageShown() override;
    void onLevelPowerDeclined() override;
};

/// Has the player raise a power, then turns to the ship's values.
class StarshipFeaturesControllerTutorial
    : public GuidedPage<StarshipFeaturesController, StarshipFeaturesViewTutorial,
                        TutorialManager::CALLED_BY_DETAIL_SHIP_FEATURES> {
protected:
    void onIncreaseLevelPowerSuccess() override;
};

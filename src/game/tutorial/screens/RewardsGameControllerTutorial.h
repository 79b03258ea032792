#pragma once

#include "game/screens/rewards/RewardsGameController.h"
#include "game/tutorial/screens/GuidedScreen.h"
#include "game/tutorial/screens/places.h"

/// The first rewards. They have to be collected.
class RewardsGameControllerTutorial
    : public GuidedScreen<RewardsGameController, RewardsGameView, TutorialManager::CALLED_BY_GAME_REWARDS> {
protected:
    void onEnterAnimationCompleted(Event&) override {
        readyForTutorial(*view(), {{brightPlace(*view()->collectButton(), ABOVE)}});
    }
};

#pragma once

#include "game/screens/rewards/RewardsGameController.h"
#include "game/tutorial/screens/GuidedScreen.h"
#include "game/tutorial/screens/places.h"
#include "platform/lattice/Juggler.h"

/// The first rewards. They have to be collected.
class RewardsGameControllerTutorial
    : public GuidedScreen<RewardsGameController, RewardsGameView, TutorialManager::CALLED_BY_GAME_REWARDS> {
protected:
    void onEnterAnimationCompleted(Event&) override {
        constexpr double LAST_REWARD_SECONDS = 1.2; // its picture comes with sparks
        view()->lockScreenView();
        lattice::juggler().delayCall(this, LAST_REWARD_SECONDS, [this] {
            view()->unlockScreenView();
            readyForTutorial(*view(), {{brightPlace(*view()->collectButton(), ABOVE)}});
        });
    }
    /// They may have been collected before a restart.
    bool isStepDue() const override { return !model()->rewards.empty(); }
    void onCollected() override { tutorials().learn(TutorialKeys::TUTORIAL_02_01_FIRST_REWARDS); }
};

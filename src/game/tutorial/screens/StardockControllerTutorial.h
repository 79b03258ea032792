#pragma once

#include "game/screens/stardock/StardockController.h"
#include "game/tutorial/screens/GuidedScreen.h"

class StardockViewTutorial : public StardockView {
public:
    void onAnimationFinished() override;
    using StardockView::canOpenDetail;
};

/// Lets the player's first card evolve a ship. Until it has, nothing else leads away.
class StardockControllerTutorial
    : public GuidedScreen<StardockController, StardockViewTutorial, TutorialManager::CALLED_BY_STARDOCK> {
public:
    void onBackBtn(const TablePtr& resultForPrevious = nullptr) override;

protected:
    /// The card may expire while it waits.
    bool isStepDue() const override { return tutorials().isStardockStepDue() || actingView()->isActing(); }
    void onPendingAdded() override { tutorials().learn(TutorialKeys::TUTORIAL_03_01_STARDOCK); }
};

#pragma once

#include "game/screens/stardock/StardockController.h"
#include "game/tutorial/screens/GuidedScreen.h"

class StardockViewTutorial : public StardockView {
public:
    void onAnimationFinished() override;
};

/// Lets the player's first card evolve a ship. Until the guided first session is over nothing else leads
/// away.
class StardockControllerTutorial
    : public GuidedScreen<StardockController, StardockViewTutorial, TutorialManager::CALLED_BY_STARDOCK> {
public:
    void onBackBtn(const TablePtr& resultForPrevious = nullptr) override;

protected:
    void initializeViewEvents() override;
};

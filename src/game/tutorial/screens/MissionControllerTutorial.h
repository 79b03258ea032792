#pragma once

#include "game/screens/campaign/MissionController.h"
#include "game/tutorial/screens/GuidedScreen.h"

class MissionViewTutorial : public MissionView {
public:
    static constexpr auto EVENT_FIGHT_DIRECTLY = "fight_directly";

    void onAnimationFinished() override;
};

/// Explains the briefing of the second mission, and leads into its battle past the choice of a ship.
class MissionControllerTutorial
    : public GuidedScreen<MissionController, MissionViewTutorial, TutorialManager::CALLED_BY_MISSION> {
protected:
    void initializeViewEvents() override;
    bool isStepDue() const override { return TutorialManager::isSecondMissionSelected(); }

private:
    void onFightDirectly();
};

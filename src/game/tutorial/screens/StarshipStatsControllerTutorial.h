#pragma once

#include "game/screens/stardock/StarshipStatsController.h"
#include "game/tutorial/screens/GuidedStatsPage.h"

class StarshipStatsViewTutorial : public StarshipStatsView {
public:
    static constexpr auto EVENT_HOME_PRESSED = "onShorcutHomeBtnPressed";

    void onPageShown() override;
};

/// Teaches how a ship gains a level, and the way to the main menu; later on, how it is repaired. A ship that
/// reaches the level of its first crew member shows its compartments.
class StarshipStatsControllerTutorial
    : public GuidedStatsPage<StarshipStatsController, StarshipStatsViewTutorial,
                             TutorialManager::CALLED_BY_DETAIL_SHIP_STATS> {
protected:
    void initializeViewEvents() override;
    bool isStepDue() const override;
    KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places) override;
    void levelUpProccess() override;
    void onLevelUpProcessComplete() override;

private:
    bool hasGainedLevel() const;
    bool canGainLevel() const;
    void leadToMenu(KXGETutorialView& step) const;
    void onMenuOpened();
    void onHomePressed();
    void offerCompartments() const;

    int _levelBefore = 0;
};

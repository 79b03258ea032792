/*
 * Joins the map to the guided steps: the view sets where the map stands and can lock it, and the
 * controller locks it once a step shows, so that the bright place stays over its target.
 */
#pragma once

#include "game/screens/campaign/ActController.h"
#include "game/tutorial/screens/GuidedScreen.h"

class ActViewTutorial : public ActView {
public:
    static constexpr auto EVENT_RECRUIT_PRESSED = "onShorcutRecruitBtnPressed";

    void onAnimationFinished() override;
    // Scrolling stays off until the policy is set again.
    void lockMap() { _list->setVerticalPolicy(controls::ScrollPolicy::OFF); }

protected:
    double calculateScrollPosition() override;
};

/// Leads to the second mission. Later on, to the first pack that the player owns.
class ActControllerTutorial
    : public GuidedScreen<ActController, ActViewTutorial, TutorialManager::CALLED_BY_ACT> {
protected:
    void initializeViewEvents() override;
    KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places) override;
    // The cast holds because GuidedScreen creates the view from the type given above.
    void onStepShown() override { std::static_pointer_cast<ActViewTutorial>(view())->lockMap(); }

private:
    void onMenuOpened();
    void onRecruitPressed();
};

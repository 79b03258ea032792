#pragma once

#include "game/base/navigator/NavigatorController.h"
#include "game/base/navigator/NavigatorView.h"
#include "game/tutorial/screens/GuidedScreen.h"

/// A page with steps. The player can't turn the pages while one shows.
template <class Plain, class View, int CalledBy>
class GuidedPage : public GuidedScreen<Plain, View, CalledBy> {
protected:
    void onStepShown() override { setPageTurning(controls::ScrollPolicy::OFF); }
    void onStepEnded() override { setPageTurning(controls::ScrollPolicy::AUTO); }

private:
    void setPageTurning(controls::ScrollPolicy policy) const {
        if (const auto navigator = this->navigatorControllerParent.lock())
            std::static_pointer_cast<NavigatorView>(navigator->view())
                ->horizontalScrollContainer()
                ->scrollContainer()
                ->setHorizontalPolicy(policy);
    }
};

/// A page that gives a hint in place of a step of the first session.
template <class Plain, class View, int CalledBy>
class HintPage : public GuidedPage<Plain, View, CalledBy> {
protected:
    KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places) override {
        return this->tutorials().showAsyncTutorial(CalledBy, *this->baseView(), places);
    }
};

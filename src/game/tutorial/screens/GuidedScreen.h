#pragma once

#include "animations/shortcuts.h"
#include "game/base/Screen.h"
#include "game/base/TutorialManager.h"
#include "game/gui/tutorial/Tutorial.h"

/// A screen that has steps of the tutorial. Its view tells what may stay bright as soon as everything has its
/// place; the step that is due then lies above it. Without one the screen is the plain one.
template <class Plain, class View, int CalledBy>
class GuidedScreen : public Plain {
protected:
    KXGEScreenViewPtr createView() override { return make<View>(); }
    void initializeViewEvents() override {
        Plain::initializeViewEvents();
        this->view()->addEventListener(Tutorial::EVENT_READY_FOR_TUTORIAL, this, [this](Event& event) {
            const auto places = event.data.object<TutorialBounds>();
            const auto step = showStep(places, guard(this, [this] { onStepEnded(); }));
            if (!step) return;
            _step = step;
            _places = places;
            onStepShown();
        });
    }

    /// One of the guided first session, unless the screen has others. Null when none is due.
    virtual KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places, Callback<> onEnded) {
        return tutorials().showNextTutorial(CalledBy, *this->baseView(), places, std::move(onEnded));
    }
    virtual void onStepShown() {}
    virtual void onStepEnded() {}

    /// The player has done what the text asks for. What the next one is about may be on the screen only now.
    void moveOn(TutorialBounds::Step nextPlaces = {}) {
        if (!_step || !_step->isOnStage()) return;
        if (!nextPlaces.empty()) _places->steps.push_back(std::move(nextPlaces));
        _step->nextAction();
    }

    /// Effects that the player has earned aren't darkened. Touches stay off the screen all the same.
    void fadeStep(double alpha) {
        constexpr double SECONDS = 0.2;
        if (_step && _step->isOnStage()) fadeAnimation(_step, SECONDS, alpha);
    }

    static TutorialManager& tutorials() { return *getModel<TutorialManager>(); }

private:
    KXGETutorialViewPtr _step; // the last one
    TutorialBoundsPtr _places;
};

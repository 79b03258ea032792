#pragma once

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
            const auto step = isStepDue() ? showStep(places) : nullptr;
            if (!step) return;
            _step = step;
            _places = places;
            step->isDue = [this, self = std::weak_ptr(this->weak_from_this())] {
                return !self.expired() && isStepDue();
            };
            step->onGone = guard(this, [this] { onStepEnded(); });
            onStepShown();
        });
    }

    /// What it teaches can be done now.
    virtual bool isStepDue() const { return true; }
    /// One of the guided first session, unless the screen has others. Null when none is due.
    virtual KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places) {
        return tutorials().showNextTutorial(CalledBy, *this->baseView(), places);
    }
    virtual void onStepShown() {}
    virtual void onStepEnded() {}

    /// Null without one.
    KXGETutorialViewPtr shownStep() const {
        const auto step = _step.lock();
        return step && !step->disposed() ? step : nullptr;
    }
    /// The player has done what the text asks for. What the next one is about may be on the screen only now.
    void moveOn(TutorialBounds::Step nextPlaces = {}) {
        const auto step = shownStep();
        if (!step) return;
        if (!nextPlaces.empty()) _places->steps.push_back(std::move(nextPlaces));
        step->nextAction();
    }

    static TutorialManager& tutorials() { return *getModel<TutorialManager>(); }

private:
    std::weak_ptr<KXGETutorialView> _step; // the last one
    TutorialBoundsPtr _places;
};

#pragma once

#include "engine/screens/tutorial/KXGETutorialStep.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/lattice/InvertedMask.h"

#include <map>

/// Leads the player through a screen step by step: everything is dark but what the step is about. A step ends
/// with a tap or, when it has an action, once somebody calls nextAction().
/// Events: "TUTORIAL_ACTIVE" when the screen is dark, "TUTORIAL_FINISHED" after the last step.
class KXGETutorialView : public lattice::Sprite {
public:
    static constexpr double DISABLER_ALPHA = 0.6;

    std::string tutorialKey;
    /// What it teaches can still be done. Asked until it ends.
    std::function<bool()> isDue = [] { return true; };
    /// Told right before the first text: some places are known only now.
    Callback<> onStart;
    Callback<> onGone; // finished or not

    /// Texts with the keys prefix1, prefix2 and so on, a step for each.
    void addTextsByPrefix(const std::string& prefix, int num, const Rectangle& area = {});
    /// Counted from 1.
    void addAction(int step, Callback<> action) { _actions[step] = std::move(action); }
    /// In place of the step's own text.
    void replaceText(int step, std::string text) { _steps[std::size_t(step - 1)].text = std::move(text); }
    /// Keeps touches off once it is on the stage, and shows nothing yet. With the pictures of the screen
    /// below.
    void wait(std::shared_ptr<KXGECustomAssetManager> assetManager);
    void start();
    /// Also before the start, for steps that the player has done already.
    void nextAction();
    bool hasStarted() const { return _hasStarted; }
    /// After the last step it keeps touches off like one that waits.
    bool hasEnded() const { return _currentStep > int(_steps.size()); }
    /// Touches stay off the screen when it isn't lit, too.
    void setLit(bool isLit);

protected:
    void onDispose() override;

    void addStep(KXGETutorialStep step) { _steps.push_back(std::move(step)); }

    virtual lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep& step) = 0;
    /// Shows what the step is about, with one of the two below.
    virtual void baseStep(bool) {}
    virtual void addIndicator(const KXGETutorialBound&) {}

    /// One bright place. Touches reach the screen there unless it is disabled too.
    void createDisablerMask(const Rectangle& place, bool disableInnerBounds = false,
                            bool roundCorners = false, bool clickable = true);
    /// Several, each of which raises an event of its own and ends the step.
    void createDisablerMultiMask(const std::vector<KXGETutorialBound>& bounds, bool clickable = false);

    /// For what points at a place. It goes with the places.
    void addToPlaces(const lattice::DisplayObjectPtr& object) { _tapAreas->addChild(object); }

    int currentStep() const { return _currentStep; } // from 1
    std::shared_ptr<KXGECustomAssetManager> _assetManager;

private:
    void showNextStep();
    void end();
    void darken(bool clickable);
    void listenToTaps();
    void addTapArea(const Rectangle& place, Callback<> onTap);
    void showText(const KXGETutorialStep& step);
    void tellEnd() const;

    std::vector<KXGETutorialStep> _steps;
    std::map<int, Callback<>> _actions;
    int _currentStep = 0;
    bool _hasStarted = false, _isLit = true;
    double _stepStart = 0; // milliseconds
    std::shared_ptr<lattice::InvertedMask> _disabler;
    lattice::SpritePtr _tapAreas; // with the indicators
    lattice::DisplayObjectPtr _text;
};
using KXGETutorialViewPtr = std::shared_ptr<KXGETutorialView>;

#pragma once

#include "engine/screens/ScreenControllerMVC.h"
#include "game/battle/mockups/MockupGameModel.h"
#include "game/battle/mockups/MockupGameView.h"

/// Battles with which developers try rules: between units that are made for them, on a plain board, without
/// the back end. By itself it has no units, and so the screen fails.
class MockupGameController : public ScreenControllerMVC {
public:
    MockupGameController();

protected:
    KXGEScreenViewPtr createView() override { return make<MockupGameView>(); }
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return make<MockupGameModel>(); }
    void initializeViewEvents() override;
    void initModelWithTemplateModel() override;

    /// Throws when a template is missing.
    virtual KXGEGameVOPtr loadFakeMatchData() const { throw Error("This battle has no units"); }
    /// On their first level.
    static void learnPowers(KXGEHeroVO& unit, const std::vector<std::string>& powerIds);

    MockupGameView& mockupView() const { return static_cast<MockupGameView&>(*view()); }

    void onTurnChanged() override;
    void beginTurn(Callback<> onComplete) override;
    void onTurnFinished() override;
    void onPowerApplied(Event& event) override;
    void onGameFinished() override;

private:
    void onPowerTriggered(Event& event);

    bool _isFinished = false;
    bool _isTapped = false; // the power that is being launched
};

/// Nobody has tried diplomacy yet.
class MockupGameDiplomacyController : public MockupGameController {};

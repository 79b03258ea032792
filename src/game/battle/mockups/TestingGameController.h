#pragma once

#include "game/base/Screen.h"
#include "game/battle/GameController.h"
#include "game/battle/mockups/TestingGameView.h"
#include "game/catalogue/GlobalConstants.h"

/// Nobody is hurt and the rival never moves.
class TestingGameModel : public GameModel {
public:
    TestingGameModel() : GameModel(GlobalConstants::GAME_TYPE_DIPLOMACY) {}
    HeroPowerDAOPtr evaluateRivalPowers() const override { return nullptr; }

protected:
    void resolveAttack(const KXMatch&) override {}
};

/// A board on which developers try special gems and counters. Every turn is the player's.
class TestingGameController : public Screen<TestingGameView, TestingGameModel, GameController> {
protected:
    void initializeViewEvents() override;
    void runSynchronousProcess(Callback<> success, Callback<> error) override;

    void onGemSelected(Event&) override {}
    void onTurnFinished() override;
    void onPowerApplied(Event& event) override { KXGEGameController::onPowerApplied(event); }
};

/*
 * Joins the view and the model of the talks to the common battle flow and overrides the steps that
 * differ: the start, the end of a turn, a touched gem, applied powers and the finish. Who wins is
 * read from the model's score alone.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/battle/GameController.h"
#include "game/battle/diplomacy/DiplomacyGameModel.h"
#include "game/battle/diplomacy/DiplomacyGameView.h"

/// The battle of words. Only the player moves, for so many turns.
class DiplomacyGameController : public Screen<DiplomacyGameView, DiplomacyGameModel, GameController> {
public:
    std::vector<std::string> loadingTips() const override {
        return tipsFor(GlobalConstants::GAME_TYPE_DIPLOMACY);
    }
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;

protected:
    void runSynchronousProcess(Callback<> success, Callback<> error) override;

    void onTurnFinished() override;
    void onGemSelected(Event& event) override;
    void onPowerApplied(Event& event) override;
    void onGameFinished() override;
    // A score of exactly 0 is lost.
    bool userWin() const override { return model()->score > 0; }

private:
    void evaluateRedundantGems();
};

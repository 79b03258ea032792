#pragma once

#include "game/battle/TurnIndicator.h"

/// The titles slide in above the board. The player's goes by itself, the rival's stays for its turn.
class StarshipTurnIndicator : public TurnIndicator {
public:
    using TurnIndicator::TurnIndicator;

    void showUserTurn(Callback<> onComplete) override;
    void showRivalTurn(Callback<> onComplete) override;
    void hideUserTurn(Callback<> onComplete) override { onComplete(); }
    void hideRivalTurn(Callback<> onComplete) override;

protected:
    void init() override;

private:
    void slideIn(const lattice::SpritePtr& title, double delay, Callback<> onArrived);
};

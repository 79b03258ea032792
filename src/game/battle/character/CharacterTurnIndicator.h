/*
 * Replaces the base indicator's show and hide steps with fades of titles that init has placed,
 * each step reporting through its callback.
 */
#pragma once

#include "game/battle/TurnIndicator.h"

/// The titles stand above the board and fade.
class CharacterTurnIndicator : public TurnIndicator {
public:
    static constexpr double TURN_INDICATOR_HEIGHT = 601;
    using TurnIndicator::TurnIndicator;

    void showUserTurn(Callback<> onComplete) override;
    void showRivalTurn(Callback<> onComplete) override;
    void hideUserTurn(Callback<> onComplete) override;
    void hideRivalTurn(Callback<> onComplete) override;

protected:
    void init() override;
};

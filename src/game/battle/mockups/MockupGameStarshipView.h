/*
 * Extends the plain battle view with one panel per side, which does the actual drawing of ships.
 */
#pragma once

#include "game/battle/mockups/MockupGameView.h"

class MockupPlayerViewStarship;

class MockupGameStarshipView : public MockupGameView {
public:
    void updateUI() override;
    void showAttack(const KXEGHeroEffectApplied& effect) override;

protected:
    void drawInitialUI() override;

private:
    std::vector<std::shared_ptr<MockupPlayerViewStarship>> _players; // by side
};

/*
 * Fills LoseView's hooks for the units and their healing with a single StarshipView, kept for
 * later updates.
 */
#pragma once

#include "game/gui/cards/StarshipView.h"
#include "game/screens/lose/LoseView.h"

/// The ship that has lost.
class LoseStarshipView : public LoseView {
public:
    void updateUI() override;

protected:
    lattice::DisplayObjectPtr createUnits() override;
    void playHealAnimation(Callback<> complete) override;

private:
    std::shared_ptr<StarshipView> _starshipView;
};

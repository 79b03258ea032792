#pragma once

#include "game/gui/lists/ListWithRenderers.h"
#include "game/screens/lose/LoseView.h"

/// The heroes who have lost, side by side.
class LoseCharacterView : public LoseView {
public:
    void updateUI() override;

protected:
    lattice::DisplayObjectPtr createUnits() override;
    std::string healCaption() const override;
    void playHealAnimation(Callback<> complete) override;

private:
    ListWithRenderersPtr _heroes;
};

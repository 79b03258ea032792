#pragma once

#include "game/battle/mockups/MockupGameController.h"

class MockupGameCharacterView;

/// Three heroes a side. Who attacks first in the player's turn is hit in the rival's; the player chooses whom
/// to hit by touching a card.
class MockupGameCharacterController : public MockupGameController {
protected:
    KXGEScreenViewPtr createView() override;
    KXGEGameVOPtr loadFakeMatchData() const override;
    void initModelWithTemplateModel() override;
    void initializeModelEvents() override;
    void initializeViewEvents() override;

    void onMatchResolved(Event& event) override;
    void onTurnFinished() override;

private:
    void onHeroKilled();
    void onHeroRivalTouch(Event& event);
    MockupGameCharacterView& characterView() const;

    KXGEHeroVOPtr _firstAttacker; // of the player's turn
};

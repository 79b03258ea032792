#pragma once

#include "game/battle/GameController.h"

class KXGETutorialView;

/// Explains each kind of token when the player first meets one on the board.
class TutorialGameController : public GameController {
protected:
    void initializeViewEvents() override;
    void onMoveEnabled() override;
    void onGemSelected(Event& event) override;

private:
    void tutorialModifierGem();
    void endHint();

    std::shared_ptr<KXGETutorialView> _tutorialModifierView; // the hint on the screen
};

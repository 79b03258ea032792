#pragma once

#include "game/base/Screen.h"
#include "game/screens/lose/LoseCharacterView.h"
#include "game/screens/lose/LoseStarshipView.h"

/// After a lost battle: the player heals and fights again at once, or leaves.
class LoseController : public BaseScreenControler {
public:
    LoseController();

protected:
    void initializeViewEvents() override;

private:
    void onLoseBack();
    void onLoseTryAgain();
};

class LoseCharacterController : public Screen<LoseCharacterView, LoseCharacterModel, LoseController> {};
class LoseStarshipController : public Screen<LoseStarshipView, LoseStarshipModel, LoseController> {};

#pragma once

#include "game/base/Screen.h"
#include "game/catalogue/Constants.h"
#include "game/screens/stores/OpenBoosterView.h"

/// Opens one pack. Its recruits and ships are the player's before anything is seen of it.
class OpenBoosterController : public Screen<OpenBoosterView, OpenBoosterModel> {
public:
    OpenBoosterController() {
        hasHeader = hasFooter = hasBackBtn = false;
        // Nothing is offered here that would load the screen anew: by then its pack is gone.
        tag = Constants::TAG_FIGHT_SCREEN;
    }

protected:
    void runSynchronousProcess(Callback<> success, Callback<> error) override;
    void initializeViewEvents() override;
};

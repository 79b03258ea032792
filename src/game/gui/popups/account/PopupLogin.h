#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"

/// The first choice of who isn't logged in. It goes when a log-in has succeeded.
class PopupLogin : public PopupBaseUserInterface {
public:
    PopupLogin();

    void drawInitialUI() override;
};

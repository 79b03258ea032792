#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"

/// The first choice of who isn't logged in. It goes when a log-in has succeeded.
class PopupLogin : public PopupBaseUserInterface {
public:
    /// Parameter of the screen that opens it.
    static constexpr auto PARAM_SHOW_LOGIN = "PARAM_SHOW_LOGIN";

    PopupLogin();

    void drawInitialUI() override;
};

#pragma once

#include "development/Options.h"
#include "game/main/MainController.h"

namespace development {

/// Starts the game at any of its screens. Who isn't logged in becomes a guest.
class ScreenOpener : public MainController {
public:
    /// Calls back when the screen stands ready and begins to enter.
    ScreenOpener(std::string screenId, Table parameters, Callback<> onLoaded)
        : _screenId(std::move(screenId)), _parameters(std::move(parameters)), _onLoaded(std::move(onLoaded)) {
    }

protected:
    void showLoginScreen() override;
    void showMainScreen() override;

private:
    /// They would lie over each screen. Every save brings them back.
    void hideEventRewards();
    void prepareBattle();

    std::string _screenId;
    Table _parameters;
    Callback<> _onLoaded;
};

}

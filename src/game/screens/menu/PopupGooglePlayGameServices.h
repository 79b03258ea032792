#pragma once

#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/popups/PopupBaseUserInterface.h"
#include "game/screens/menu/GameServicesButton.h"

/// Android's game service: the player's achievements, and the way in and out.
class PopupGooglePlayGameServices : public PopupBaseUserInterface {
public:
    explicit PopupGooglePlayGameServices(std::shared_ptr<GameServicesButton> owner);

    void drawInitialUI() override;
    void updateUI() override;

private:
    void signInOrOut();

    std::shared_ptr<GameServicesButton> _owner;
    std::shared_ptr<ScaleButton> _signButton;
};

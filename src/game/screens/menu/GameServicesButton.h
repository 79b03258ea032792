#pragma once

#include "platform/controls/Button.h"

/// Leads to the achievements of the platform's own game service.
class GameServicesButton : public controls::Button {
public:
    static constexpr double X = 14; // on the main menu

    // After the player has signed in or out
    void refreshLoginGoogleBtn() { show(true); }
    void refreshLogOutGoogleBtn() { show(false); }

protected:
    void init() override;

private:
    void show(bool isSignedIn);
    void onTriggered();
};

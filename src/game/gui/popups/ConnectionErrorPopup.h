#pragma once

#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/popups/PopupMessage.h"

/// Tells that there is no connection. Its button is the only way out.
class ConnectionErrorPopup : public PopupMessage {
public:
    /// Over everything, until the player tries again.
    static void open(Callback<> onRetry);

    ConnectionErrorPopup();

    std::string title, message, buttonText;
    Callback<> buttonCallback;

    void drawInitialUI() override;
    void updateUI() override;

private:
    void onInfoListener();

    std::shared_ptr<ScaleButton> _button;
};

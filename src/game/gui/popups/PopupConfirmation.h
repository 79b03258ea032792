#pragma once

#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/popups/PopupMessage.h"

/// A question with two answers. Each may cost something.
class PopupConfirmation : public PopupMessage {
public:
    PopupConfirmation(AssetManagerPtr assetManager, std::string title, std::string message,
                      std::string subtitle = {}, std::string okKey = "popup_confirmation_yes",
                      std::string cancelKey = "popup_confirmation_no");

    Callback<bool> onConfirmCallback; // not called when the popup is closed without an answer
    std::string textConfirmationOk, textConfirmationCancel; // keys
    Badge priceOk, priceCancel;

    void drawInitialUI() override;

protected:
    /// The whole content.
    virtual void drawConfirmation();

private:
    lattice::DisplayObjectPtr createButton(bool isOk);

    std::string _title, _message, _subtitle;
};

/*
 * Opens a popup over everything whose one button sends an event, upon which it is removed and the
 * caller's callback runs.
 */
#pragma once

#include "game/main/StartUpPopup.h"
#include "platform/controls/PopUpLayer.h"

/// Tells that the game can't go on. Event: "retryEvent".
class PreloadingErrorPopup : public StartUpPopup {
public:
    static constexpr auto RETRY_EVENT = "retryEvent";

    /// Over everything, until the player tries again.
    static void open(Callback<> onRetry) {
        const auto popup = make<PreloadingErrorPopup>(
            "ERROR",
            "There was an error loading the application. Check your internet connection and press Retry.",
            "Retry");
        // The listener belongs to the popup, so it holds a raw pointer; a shared one would keep
        // the popup alive through itself.
        popup->addEventListener(RETRY_EVENT, popup.get(), [popup = popup.get(), onRetry] {
            // Copied first, because removing the popup may destroy this lambda along with what it
            // captured.
            const Callback<> next = onRetry;
            controls::PopUpLayer::get().remove(popup->shared(popup), true);
            next();
        });
        controls::PopUpLayer::get().add(popup);
    }

    PreloadingErrorPopup(std::string title, std::string message, std::string buttonText)
        : _title(std::move(title)), _message(std::move(message)), _buttonText(std::move(buttonText)) {}

protected:
    void init() override {
        StartUpPopup::init();
        // The button comes before the content, since drawContent subtracts the height of the
        // buttons.
        addButton(_buttonText, "btn_standar", [this] { dispatchEvent(RETRY_EVENT); });
        drawContent(_title, _message);
    }

private:
    std::string _title, _message, _buttonText;
};

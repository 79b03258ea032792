#pragma once

#include "engine/gui/KXGEPopupManager.h"
#include "game/gui/popups/ConnectionErrorPopup.h"

/// Tells that the game can't go on. It may come before there are texts.
class PreloadingErrorPopup : public ConnectionErrorPopup {
public:
    /// Over everything, until the player tries again.
    static void open(Callback<> onRetry) {
        const auto popup = make<PreloadingErrorPopup>();
        popup->title = "ERROR";
        popup->message =
            "There was an error loading the application. Check your internet connection and press RETRY.";
        popup->buttonText = "RETRY";
        popup->buttonCallback = std::move(onRetry);
        KXGEPopupManager::get().addPopUp(popup);
    }
};

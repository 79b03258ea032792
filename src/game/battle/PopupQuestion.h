#pragma once

#include "game/gui/popups/PopupGame.h"

/// Tells what a power wants while the player picks it. It can't be closed unless it has an onExitCallback.
class PopupQuestion : public PopupGame {
public:
    PopupQuestion(AssetManagerPtr assetManager, std::string text, double height);

    void drawInitialUI() override;
    /// It doesn't stand on the popup stack.
    void requestClose() override { dispose(); }

protected:
    void onContentPopupTouch() override {
        if (onExitCallback) requestClose();
    }

private:
    std::string _text;
};

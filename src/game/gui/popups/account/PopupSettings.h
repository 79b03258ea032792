#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"

/// The device's switches, the player's account, and what support asks for.
class PopupSettings : public PopupBaseUserInterface {
public:
    explicit PopupSettings(AssetManagerPtr assetManager = nullptr, Type type = TYPE_SETTINGS);

    void drawInitialUI() override;

private:
    controls::LayoutGroupPtr createAccount() const;
    static controls::LayoutGroupPtr createInformation();
};

#pragma once

#include "engine/screens/ScreenBundleMVC.h"
#include "game/gui/popups/PopupBaseUserInterface.h"
#include "platform/controls/TextInput.h"

/// Asks for the name that other players see, and then goes where the player wanted to.
class PopupNickName : public PopupBaseUserInterface {
public:
    explicit PopupNickName(ScreenBundleMVCPtr bundle);

    ScreenBundleMVCPtr bundleSuccess;

    void drawInitialUI() override;

private:
    void submit();
    void showError(const char* text);

    std::shared_ptr<controls::TextInput> _name = make<controls::TextInput>();
};

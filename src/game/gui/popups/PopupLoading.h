#pragma once

#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/popups/PopupMessage.h"

/// A message with one button, or something to wait for. It doesn't come back when another popup was over it.
/// Texts that nobody sets are those of its type.
class PopupLoading : public PopupMessage {
public:
    explicit PopupLoading(AssetManagerPtr assetManager = nullptr, Type type = TYPE_LOADING)
        : PopupMessage(std::move(assetManager), type) {}

    std::optional<std::string> title, subtitle, message, buttonText;
    Callback<> buttonCallback; // closes the popup itself; without one the button does

    void drawInitialUI() override;
    void updateUI() override;

protected:
    virtual bool hasButton() const { return _type != TYPE_INFO_POWER; }
    double gapContainerCenter() const override;

private:
    void onInfoListener();

    std::shared_ptr<VXScaleButton> _button;
};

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
    struct Texts {
        std::string title, message, button;
    };
    /// In the player's language.
    virtual Texts defaultTexts() const;
    double gapContainerCenter() const override;

    std::shared_ptr<VXScaleButton> _button; // null without

private:
    void onInfoListener();
};

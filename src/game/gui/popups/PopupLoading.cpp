#include "game/gui/popups/PopupLoading.h"

#include "game/gui/widgets/LoadingView.h"
#include "localization/Locale.h"

namespace {

struct Texts {
    const char *title = "", *message = "", *button = "";
};

Texts defaultsOf(PopupBaseUserInterface::Type type) {
    switch (type) {
    case PopupLoading::TYPE_ERROR:
        return {"popup_default_error_title", "popup_default_error_message", "popup_back"};
    case PopupLoading::TYPE_INFO:
        return {"popup_default_error_title", "", "popup_accept"};
    case PopupLoading::TYPE_LOADING:
        return {"popup_default_loading_title", "popup_default_loading_message", "popup_cancel"};
    case PopupLoading::TYPE_NO_COINS:
        return {"popup_not_enough_coins_title", "popup_not_enough_coins_message",
                "popup_not_enough_coins_button"};
    default:
        return {};
    }
}

std::string textOr(const std::optional<std::string>& text, const std::string& key) {
    if (text) return *text;
    return key.empty() ? "" : translate(key);
}

}

void PopupLoading::drawInitialUI() {
    PopupMessage::drawInitialUI();
    if (_type == TYPE_LOADING) _containerCenter->addChildAt(make<LoadingView>(85, 85), 1);
    if (!hasButton()) return;
    _button = make<VXScaleButton>(ScaleButton::BLUE, "", 300);
    _button->addEventListener("triggered", this, &PopupLoading::onInfoListener);
    addButtons(_button);
}

double PopupLoading::gapContainerCenter() const {
    return _type == TYPE_INFO_POWER || _type == TYPE_INFO_POWER_AVAILABLE ? 5 : 20;
}

void PopupLoading::updateUI() {
    PopupMessage::updateUI();
    const Texts defaults = defaultsOf(_type);
    showTexts(textOr(title, defaults.title), subtitle.value_or(""), textOr(message, defaults.message));
    if (hasButton()) _button->updateText(upperCase(textOr(buttonText, defaults.button)));
}

void PopupLoading::onInfoListener() {
    _button->removeEventListener("triggered", this, &PopupLoading::onInfoListener);
    if (!buttonCallback) return requestClose();
    const auto callback = buttonCallback;
    callback();
}

/*
 * Adds one button to a message, and for loading a ring, and supplies the texts that nobody has
 * set. drawInitialUI() creates the button without a caption; updateUI() fills in all the texts, so
 * it has to run afterwards. Both go by the current type, so a changed type brings other texts.
 */
#include "game/gui/popups/PopupLoading.h"

#include "game/gui/widgets/LoadingView.h"
#include "localization/Locale.h"

PopupLoading::Texts PopupLoading::defaultTexts() const {
    const auto texts = [](const char* titleKey, const char* messageKey, const char* buttonKey) -> Texts {
        // An empty message key gives an empty text and isn't looked up.
        return {translate(titleKey), *messageKey ? translate(messageKey) : "", translate(buttonKey)};
    };
    switch (_type) {
    case TYPE_ERROR:
        return texts("popup_default_error_title", "popup_default_error_message", "popup_back");
    case TYPE_INFO:
        return texts("popup_default_error_title", "", "popup_accept");
    case TYPE_LOADING:
        return texts("popup_default_loading_title", "popup_default_loading_message", "popup_cancel");
    case TYPE_NO_COINS:
        return texts("popup_not_enough_coins_title", "popup_not_enough_coins_message",
                     "popup_not_enough_coins_button");
    default:
        return {};
    }
}

void PopupLoading::drawInitialUI() {
    PopupMessage::drawInitialUI();
    // Index 1 puts the ring between the subtitle and the message.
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
    const Texts defaults = defaultTexts();
    // A text that is set but empty still beats the default, so a caller can leave out the message
    // by setting "".
    showTexts(title.value_or(defaults.title), subtitle.value_or(""), message.value_or(defaults.message));
    if (hasButton()) _button->updateText(buttonText.value_or(defaults.button));
}

void PopupLoading::onInfoListener() {
    // Goes first, so that a second press while the popup is closing can't run the callback again.
    _button->removeEventListener("triggered", this, &PopupLoading::onInfoListener);
    if (!buttonCallback) return requestClose();
    // A copy, so that the callback may replace buttonCallback while it runs.
    const auto callback = buttonCallback;
    callback();
}

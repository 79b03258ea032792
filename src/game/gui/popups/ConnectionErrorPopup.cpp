/*
 * Puts up a message with a single retry button. The static open fills in the texts and the
 * callback, then hands the popup to the manager; the button closes it and runs the callback.
 */
#include "game/gui/popups/ConnectionErrorPopup.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "localization/Locale.h"

void ConnectionErrorPopup::open(Callback<> onRetry) {
    const auto popup = make<ConnectionErrorPopup>();
    popup->title = translate("popup_connection_problem_title");
    popup->message = translate("popup_connection_problem_message");
    popup->buttonText = translate("popup_connection_problem_retry");
    popup->buttonCallback = std::move(onRetry);
    KXGEPopupManager::get().addPopUp(popup);
}

ConnectionErrorPopup::ConnectionErrorPopup() {
    closeOnOverlayTouch = false;
    setShowExit(false);
    setPopUpHeight(386);
}

void ConnectionErrorPopup::drawInitialUI() {
    PopupMessage::drawInitialUI();
    // Made without a text, which updateUI sets; so drawInitialUI has to run first.
    _button = make<ScaleButton>(ScaleButton::BLUE, "", 300);
    _button->addGlowAndBlink(
        VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_GLOW));
    _button->addEventListener("triggered", this, &ConnectionErrorPopup::onInfoListener);
    addButtons(_button);
}

void ConnectionErrorPopup::updateUI() {
    PopupMessage::updateUI();
    showTexts(title, "", message);
    _button->setText(buttonText);
}

void ConnectionErrorPopup::onInfoListener() {
    // Taken off first, so that a second tap during the closing can't start another retry.
    _button->removeEventListener("triggered", this, &ConnectionErrorPopup::onInfoListener);
    // Copied before the close, so the call below doesn't depend on the popup's fields. Closing
    // first also means that a retry that fails again can open a new popup.
    const auto callback = buttonCallback;
    requestClose();
    callback();
}

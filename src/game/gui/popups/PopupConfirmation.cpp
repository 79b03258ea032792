/*
 * Puts two answer buttons side by side under the texts of a message and reports which one was
 * pressed. drawInitialUI() lets the base create the labels, then drawConfirmation() adds the
 * buttons and fills in the texts. A press passes true or false to the callback and then asks the
 * popup to close.
 */
#include "game/gui/popups/PopupConfirmation.h"

#include "game/catalogue/SoundNames.h"
#include "localization/Locale.h"

PopupConfirmation::PopupConfirmation(AssetManagerPtr assetManager, std::string title, std::string message,
                                     std::string subtitle, std::string okKey, std::string cancelKey)
    : PopupMessage(std::move(assetManager)), textConfirmationOk(std::move(okKey)),
      textConfirmationCancel(std::move(cancelKey)), _title(std::move(title)), _message(std::move(message)),
      _subtitle(std::move(subtitle)) {
    // Replaces the 540 that the base constructor has set, so it has to stand in the body; the
    // frame opens to 445.
    setPopUpHeight(485);
}

void PopupConfirmation::drawInitialUI() {
    PopupMessage::drawInitialUI();
    drawConfirmation();
}

void PopupConfirmation::drawConfirmation() {
    const auto buttons = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 20});
    buttons->addChild(createButton(true));
    buttons->addChild(createButton(false));
    // Has to come before showTexts(), which fits the texts into the room that the buttons leave.
    addButtons(buttons);
    showTexts(_title, _subtitle, _message);
}

lattice::DisplayObjectPtr PopupConfirmation::createButton(bool isOk) {
    const auto button = make<VXScaleButton>(isOk ? ScaleButton::GREEN : ScaleButton::RED,
                                            translate(isOk ? textConfirmationOk : textConfirmationCancel),
                                            ScaleButton::DEFAULT_WIDTH, ScaleButton::DEFAULT_HEIGHT,
                                            VXButtonContent{.badge = isOk ? priceOk : priceCancel});
    if (!isOk) button->buttonSoundName = SoundNames::SFX_BUTTON_BACK;
    button->addEventListener("triggered", this, [this, isOk] {
        // The copy keeps the function alive while it runs, even if it assigns another one to
        // onConfirmCallback.
        const auto callback = onConfirmCallback;
        callback(isOk);
        requestClose();
    });
    return button;
}

/*
 * Decides whether the configured popup is due at this start, and builds it with up to two buttons:
 * one opens an address, the other closes the popup and lets the start go on. The count of starts
 * is stored under the version to check, so another version begins a new count.
 */
#include "game/main/ConfigurablePopup.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "game/gui/buttons/ScaleButton.h"
#include "platform/runtime/Device.h"
#include "platform/runtime/Store.h"

bool ConfigurablePopup::isDue(const AppConfigVO& config) {
    constexpr int INTERVAL = 3;

    // The popup has no exit and ignores touches beside it, so one that isn't modal needs a text
    // for its continue button, or players would be stuck.
    const bool hasWayOut = config.popupModal || !config.popupContinueButtonText.empty();
    if (!config.popupEnabled || !hasWayOut) return false;
    const std::string& version = config.popupCheckVersion;
    // Without a version nothing is counted, and the popup is due at each start.
    if (version.empty()) return true;

    const auto store = runtime::Store::open("ConfigurablePopup");
    // The first start stores 0 and the next ones 1, 2, 3. Those that divide by 3 may show it: the
    // first, the fourth, the seventh. Modal popups ignore the count.
    const int starts = store->has(version) ? toInteger(store->get(version)) + 1 : 0;
    store->set(version, starts);
    store->flush();
    const bool isOlder =
        KXGEPlatformUtils::compareNumericVersions(KXGEPlatformUtils::appVersion(), version) > 0;
    return isOlder && (config.popupModal || starts % INTERVAL == 0);
}

ConfigurablePopup::ConfigurablePopup(std::shared_ptr<const AppConfigVO> config, Callback<> onContinue)
    : _config(std::move(config)), _onContinue(std::move(onContinue)) {
    closeOnOverlayTouch = false;
    setShowExit(false);
    setPopUpHeight(386);
}

void ConfigurablePopup::drawInitialUI() {
    PopupMessage::drawInitialUI();
    const auto buttons = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 25});
    if (!_config->popupButtonText.empty())
        buttons->addChild(createButton(
            _config->popupButtonText, [config = _config] { runtime::openAddress(config->popupButtonHref); }));
    if (!_config->popupModal)
        buttons->addChild(createButton(_config->popupContinueButtonText, [this] {
            requestClose();
            std::exchange(_onContinue, nullptr)();
        }));
    addButtons(buttons);
    showTexts(_config->popupTitle, "", _config->popupDescription);
}

lattice::DisplayObjectPtr ConfigurablePopup::createButton(const std::string& text, Callback<> onTriggered) {
    const auto button = make<ScaleButton>(ScaleButton::BLUE, text);
    button->addEventListener("triggered", button.get(), [onTriggered] { onTriggered(); });
    return button;
}

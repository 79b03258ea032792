#include "game/main/ConfigurablePopup.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "platform/runtime/Device.h"
#include "platform/runtime/Store.h"

bool ConfigurablePopup::isDue(const AppConfigVO& config) {
    constexpr int INTERVAL = 3;

    const bool hasWayOut = config.popupModal || !config.popupContinueButtonText.empty();
    if (!config.popupEnabled || !hasWayOut) return false;
    const std::string& version = config.popupCheckVersion;
    if (version.empty()) return true;

    const auto store = runtime::Store::open("ConfigurablePopup");
    const int starts = store->has(version) ? toInteger(store->get(version)) + 1 : 0;
    store->set(version, starts);
    store->flush();
    const bool isOlder =
        KXGEPlatformUtils::compareNumericVersions(KXGEPlatformUtils::appVersion(), version) > 0;
    return isOlder && (config.popupModal || starts % INTERVAL == 0);
}

void ConfigurablePopup::init() {
    StartUpPopup::init();
    constexpr auto SKIN = "btn_blue";
    if (!_config->popupButtonText.empty())
        addButton(_config->popupButtonText, SKIN, [this] { runtime::openAddress(_config->popupButtonHref); });
    if (!_config->popupModal) addButton(_config->popupContinueButtonText, SKIN, _onContinue);
    drawContent(_config->popupTitle, _config->popupDescription);
}

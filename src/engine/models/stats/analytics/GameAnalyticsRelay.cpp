/*
 * Carries out the relay's longer steps: opening the extension, starting analytics with the keys,
 * and choosing the arguments for progression and business events. Everything outward passes
 * through call(), while onStatus() brings the extension's messages back.
 */
#include "engine/models/stats/analytics/GameAnalyticsRelay.h"

void GameAnalyticsRelay::init() {
    // On a desktop no extension is created, so _context stays null and each later call() does
    // nothing.
    if (KXGEPlatformUtils::searchPlatformByCapabilities() != KXGEPlatformUtils::DESKTOP_ID)
        _context = runtime::Extension::create(CONTEXT_ID);
    if (!_context) return;
    call("initialize");
    if (_debug) setEnableVerboseLog();
    _context->addEventListener("status", this, &GameAnalyticsRelay::onStatus);
}

void GameAnalyticsRelay::init(const std::string& gameKey, const std::string& gameSecret) {
    // Kept first, so that onStatus() can already mask the keys in messages caused by the calls
    // below.
    _keys = {gameKey, gameSecret};
    call("configureBuild", KXGEPlatformUtils::appVersion());
    call("initializeWithGameKey", gameKey, gameSecret);
}

void GameAnalyticsRelay::addProgressionEventWithProgressionStatus(const std::string& status,
                                                                  const std::string& progression01,
                                                                  const std::string& progression02,
                                                                  const std::string& progression03,
                                                                  std::optional<double> score) {
    constexpr auto NAME = "addProgressionEventWithProgressionStatus";
    // A score needs its fixed place as the last argument, so both names go along even when empty.
    // Otherwise the list is cut after the last name given.
    if (score)
        call(NAME, status, progression01, toValue(progression02), toValue(progression03), *score);
    else if (!progression03.empty())
        call(NAME, status, progression01, toValue(progression02), progression03);
    else if (!progression02.empty())
        call(NAME, status, progression01, progression02);
    else
        call(NAME, status, progression01);
}

void GameAnalyticsRelay::addBusinessEvent(const BusisnesEventData& purchase) {
    constexpr auto NAME = "addBusinessEventWithCurrency";
    const auto& [platform, currency, amount, itemType, itemId, cartType, receipt, store, signature, fetches] =
        purchase;
    // The argument lists differ: iOS ends with the fetch flag, Android with store and signature.
    if (platform == BusisnesEventData::IOS)
        call(NAME, currency, amount, itemType, itemId, cartType, receipt, fetches);
    else if (platform == BusisnesEventData::ANDROID && !signature.empty())
        call(NAME, currency, amount, itemType, itemId, cartType, receipt, store, signature);
}

void GameAnalyticsRelay::onStatus(runtime::StatusEvent& event) {
    if (!_debug) return;
    std::string line = event.level;
    for (const std::string& key : _keys)
        if (!key.empty()) line = replaced(line, key, "***");
    trace(line);
}

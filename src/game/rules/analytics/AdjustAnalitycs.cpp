/*
 * Reports the start of the game, the end of the tutorial and completed purchases to the
 * attribution service, each under a token of this platform. The tokens must be picked first, since
 * every report looks its own up there.
 */
#include "game/rules/analytics/AdjustAnalitycs.h"

#include "game/rules/StatsManager.h"

void AdjustAnalitycs::initializeListeners() {
    _tokens = _config[KXGEPlatformUtils::platform()];
    // Leaves before any listener is added, so the service isn't started either.
    if (_tokens.isNone()) return;
    _service->start(_tokens["appKey"].text(), "production", "error");

    const auto hub = statsManager();
    hub->addEventListener(KXGEStatsSavegameEvent::STATS_INSTALL_EVENT, this, [this] { track("startGame"); });
    hub->addEventListener(StatsEvent::TUTORIAL_END, this, [this] { track("finishTutorial"); });
    hub->addEventListener(KXGEStatsPurchaseEvent::STATS_PURCHASE_EVENT, this, &AdjustAnalitycs::onPurchase);
}

void AdjustAnalitycs::onPurchase(KXGEStatsPurchaseEvent& event) {
    if (event.status != KXGEStatsPurchaseEvent::COMPLETE) return;
    std::string bought;
    _config["tiers"].forEach([&](const std::string& tier, const Value& word) {
        // The word may stand anywhere in the product's id; if several tiers match, the last one
        // visited wins.
        if (event.inapp->id.find(word.text()) != std::string::npos) bought = tier;
    });
    track(bought);
}

void AdjustAnalitycs::track(std::string_view moment) const {
    const std::string& token = _tokens[moment].text();
    if (!token.empty()) _service->trackEvent(token);
}

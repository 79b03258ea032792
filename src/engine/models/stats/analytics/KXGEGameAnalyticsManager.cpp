/*
 * Creates the single relay to game analytics and configures it in a fixed order: verbose logging,
 * then the declared lists, then the start with the keys. The relay is kept here, so later calls
 * get the same one and their arguments are ignored.
 */
#include "engine/models/stats/analytics/KXGEGameAnalyticsManager.h"

#include "platform/runtime/Device.h"
#include "platform/runtime/services/Service.h"

KXGEGameAnalyticsManager& KXGEGameAnalyticsManager::instance() {
    return *runtime::service<KXGEGameAnalyticsManager>(); // as long as the application
}

std::shared_ptr<GameAnalyticsRelay>
KXGEGameAnalyticsManager::init(const std::string& secretKey, const std::string& gameKey,
                               const Names& customDimensions01, const Names& customDimensions02,
                               const Names& customDimensions03, const Names& availableResourceCurrencies,
                               const Names& availableResourceItemTypes) {
    if (_relay) return _relay;
    const bool isDebugger = runtime::Device::current().isDebugger;
    _relay = make<GameAnalyticsRelay>(isDebugger);
    if (isDebugger) _relay->setEnableVerboseLog();

    using Declare = void (GameAnalyticsRelay::*)(const Names&);
    // The pairs hold references to the caller's lists, not copies, which is enough because the
    // loop below uses them up before this call returns.
    const std::pair<Declare, const Names&> declarations[] = {
        {&GameAnalyticsRelay::configureAvailableResourceCurrencies, availableResourceCurrencies},
        {&GameAnalyticsRelay::configureAvailableResourceItemTypes, availableResourceItemTypes},
        {&GameAnalyticsRelay::configureAvailableCustomDimensions01, customDimensions01},
        {&GameAnalyticsRelay::configureAvailableCustomDimensions02, customDimensions02},
        {&GameAnalyticsRelay::configureAvailableCustomDimensions03, customDimensions03},
    };
    for (const auto& [declare, names] : declarations)
        if (!names.empty()) ((*_relay).*declare)(names);
    // The keys go in the opposite order to this method's own parameters. Both are strings, so the
    // compiler wouldn't notice a swap.
    _relay->init(gameKey, secretKey);
    return _relay;
}

#pragma once

#include "engine/models/stats/analytics/GameAnalyticsRelay.h"

/// Configures game analytics once: a Retry of the start-up goes on with the same relay.
class KXGEGameAnalyticsManager : public Object {
public:
    using Names = GameAnalyticsRelay::Names;

    static KXGEGameAnalyticsManager& instance();

    /// Only the first call counts. An empty list declares nothing.
    std::shared_ptr<GameAnalyticsRelay>
    init(const std::string& secretKey, const std::string& gameKey, const Names& customDimensions01 = {},
         const Names& customDimensions02 = {}, const Names& customDimensions03 = {},
         const Names& availableResourceCurrencies = {}, const Names& availableResourceItemTypes = {});

private:
    std::shared_ptr<GameAnalyticsRelay> _relay;
};

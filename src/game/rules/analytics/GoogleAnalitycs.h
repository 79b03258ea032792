/*
 * A stats handler that keeps a tracking id and a shared analytics client; the overridden init()
 * and initializeListeners() connect them to the game's events, and the private methods serve those
 * that need more than a table row.
 */
#pragma once

#include "engine/models/stats/KXGEBaseStatHandler.h"
#include "game/rules/GameRecord.h"
#include "platform/runtime/services/WebAnalytics.h"

/// Passes every report on to web analytics, as it is.
class GoogleAnalitycs : public KXGEBaseStatHandler {
public:
    explicit GoogleAnalitycs(std::string trackingId) : _trackingId(std::move(trackingId)) {}

protected:
    void init() override;
    void initializeListeners() override;

private:
    void onGame(const Value& data, const char* category);
    void onPurchase(KXGEStatsPurchaseEvent& event);
    void onError(KXGEStatsErrorEvent& event);

    std::shared_ptr<runtime::WebAnalytics> _client = runtime::service<runtime::WebAnalytics>();
    std::string _trackingId;
};

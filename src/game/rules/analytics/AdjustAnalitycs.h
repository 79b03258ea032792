#pragma once

#include "engine/models/stats/KXGEBaseStatHandler.h"
#include "platform/runtime/services/Attribution.h"

/// Tells the attribution service which players stay and buy, so that it can weigh the advertisements that
/// brought them.
class AdjustAnalitycs : public KXGEBaseStatHandler {
public:
    /// The platforms' tokens, and the words by which the tiers of purchases are known. A platform without
    /// tokens reports nothing.
    explicit AdjustAnalitycs(Value adjustConfigData) : _config(std::move(adjustConfigData)) {}

protected:
    void initializeListeners() override;

private:
    void track(std::string_view moment) const;
    void onPurchase(KXGEStatsPurchaseEvent& event);

    std::shared_ptr<runtime::Attribution> _service = runtime::service<runtime::Attribution>();
    Value _config;
    Value _tokens; // of this platform
};

#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Counts what players do, as hits of a web-analytics service.
class WebAnalytics : public Service {
public:
    bool hasTracker = false; // the game makes one for all its starts

    virtual void createTracker(const std::string& /*trackingId*/) {}
    virtual void sendEvent(const std::string& /*category*/, const std::string& /*action*/,
                           const std::string& /*label*/ = {}, std::int32_t /*value*/ = 0,
                           const Table& /*extras*/ = {}) {}
    virtual void sendScreenView(const std::string& /*name*/, const Table& /*extras*/ = {}) {}
    virtual void sendTransaction(const std::string& /*id*/, const std::string& /*affiliation*/,
                                 double /*revenue*/) {}
    virtual void sendItem(const std::string& /*transactionId*/, const std::string& /*name*/,
                          const std::string& /*sku*/, double /*price*/) {}
    virtual void sendException(const std::string& /*text*/, bool /*isFatal*/) {}
};

}

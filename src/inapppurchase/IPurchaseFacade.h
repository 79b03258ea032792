#pragma once

#include "inapppurchase/PurchaseEvents.h"

/// A platform's store. Each request is answered by a PurchaseEvent or a PurchaseErrorEvent. Purchases may
/// also be reported unasked: one that the store still held open when the game started, for example.
class IPurchaseFacade : public EventDispatcher {
public:
    virtual bool isSupported() const = 0;
    virtual void startService() = 0;

    // These throw before the service is ready.
    virtual void getPrices(const std::vector<std::string>& ids) = 0;
    virtual void purchase(const std::string& id) = 0;

    /// In some stores a product stays owned, and can't be bought again, until its purchase is consumed.
    virtual bool needsConsuming() const { return false; }
    virtual void getPurchases() {}
    virtual void consumePurchase(const std::string& /*id*/, const std::string& /*token*/) {}
};
using PurchaseFacadePtr = std::shared_ptr<IPurchaseFacade>;

#pragma once

#include "inapppurchase/PurchaseEvents.h"

/// A platform's store. Each request is answered by a PurchaseEvent or a PurchaseErrorEvent. Purchases may
/// also be reported unasked: one that the store still held open when the game started, for example.
class IPurchaseFacade : public EventDispatcher {
public:
    virtual bool isSupported() const = 0;
    /// False while the player may not buy anything on this device.
    virtual bool isPurchaseAvailable() const = 0;
    virtual void startService() = 0;

    // These throw before the service is ready.
    virtual void getPrices(const std::vector<std::string>& ids) = 0;
    /// What is consumed at once can be bought again at once, and never comes back at a later start.
    virtual void purchase(const std::string& id, bool consumeImmediately = false) = 0;
    /// Google Play has no answer to it, and the App Store throws.
    virtual void hasBeenPurchase(const std::string& id) = 0;
    /// No store has modes so far.
    virtual void setConnectionMode(const std::string& /*mode*/, const std::string& /*simulation*/ = {}) {}

    /// In some stores a product stays owned, and can't be bought again, until its purchase is consumed.
    virtual bool needsConsuming() const { return false; }
    /// What the player has. Some stores have to ask their server, and throw when they may not.
    virtual void getPurchases(bool allowServerRefresh = false) = 0;
    virtual void consumePurchase(const std::string& /*id*/, const std::string& /*token*/) {}
};
using PurchaseFacadePtr = std::shared_ptr<IPurchaseFacade>;

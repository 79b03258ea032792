/*
 * Passes price, purchase and availability calls straight to the purchase kit, which is looked up
 * once when the object is built. Results don't come back from these calls but through the private
 * handlers. Two members carry state between calls: the purchases being restored, and the
 * transactions that still lack a receipt.
 */
#pragma once

#include "inapppurchase/IPurchaseFacade.h"
#include "platform/runtime/services/PurchaseKit.h"

#include <optional>

/// The App Store, through the purchase kit.
class IOSPurchaseFacade : public IPurchaseFacade {
public:
    bool isSupported() const override { return _kit->isSupported(); }
    bool isPurchaseAvailable() const override { return _kit->isAvailable(); }
    // There is nothing to wait for, so the ready event goes out within this call.
    void startService() override { dispatchEvent(PurchaseEvent::SERVICE_READY); }
    void getPrices(const std::vector<std::string>& ids) override { _kit->loadProductDetails(ids); }
    void purchase(const std::string& id, bool) override { _kit->buy(id); }
    void hasBeenPurchase(const std::string&) override {
        throw Error("ERROR - hasBeenPurchase(): This method is not available in this facade.");
    }
    void getPurchases(bool allowServerRefresh) override;

protected:
    void init() override;

private:
    void onDetails(Event& event);
    void onPurchased(Event& event);
    void onReceipt(const std::string& receipt);
    void deliver(const Value& transaction, const std::string& receipt);
    void fail(const char* type, const char* code, const std::string& text = {});

    std::shared_ptr<runtime::PurchaseKit> _kit = runtime::service<runtime::PurchaseKit>();
    // No value means that no restore is under way; an empty list is one that has brought nothing
    // yet.
    std::optional<std::vector<DGPurchase>> _restored; // while they come again
    std::vector<Value> _withoutReceipt;               // transactions that wait for the refreshed receipt
};

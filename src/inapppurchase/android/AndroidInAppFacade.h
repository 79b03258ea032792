/*
 * Offers the billing extension as a store. The order of calls matters: startService() first, then
 * the wait for SERVICE_READY, and only then the requests that go through service(). Without an
 * extension isSupported() is false, and startService() must not be called, as it uses the pointer
 * directly.
 */
#pragma once

#include "inapppurchase/IPurchaseFacade.h"
#include "platform/runtime/Extension.h"

#include <set>

/// Google Play, through the billing extension.
class AndroidInAppFacade : public IPurchaseFacade {
public:
    static constexpr auto EXT_NAME = "com.qv.inappbilling";

    explicit AndroidInAppFacade(std::string key) : _key(std::move(key)) {}

    bool isSupported() const override { return _extension != nullptr; }
    // The support test stands first, so that a null extension is never called.
    bool isPurchaseAvailable() const override {
        return isSupported() && isTrue(_extension->call("isAvailable"));
    }
    void startService() override { _extension->call("init", _key); }
    void getPrices(const std::vector<std::string>& ids) override;
    void purchase(const std::string& id, bool consumeImmediately) override;
    // Sends nothing: it only throws while the service isn't ready.
    void hasBeenPurchase(const std::string&) override { service("hasBeenPurchase"); }
    bool needsConsuming() const override { return true; }
    // The flag for a server refresh makes no difference here.
    void getPurchases(bool) override { service("getPurchases").call("getInventory"); }
    void consumePurchase(const std::string& id, const std::string& token) override;

protected:
    void init() override;

private:
    runtime::Extension& service(const std::string& request) const;
    void onStatus(runtime::StatusEvent& event);
    void onSetUp(const std::string& text);
    void onSetUpFailed(const std::string& text);
    void onPrices(const std::string& text);
    void onPurchased(const std::string& text);
    void onInventory(const std::string& text);
    void fail(const char* type, const std::string& text);

    std::string _key; // the store's public one
    std::shared_ptr<runtime::Extension> _extension;
    bool _isAvailable = false;
    // Ids whose next reported purchase is to be consumed; purchase() adds them and onPurchased()
    // takes them out.
    std::set<std::string> _consumedAtOnce;
    std::vector<DGPurchase> _inventory; // as it was last told
};

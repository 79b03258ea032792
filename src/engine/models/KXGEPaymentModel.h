#pragma once

#include "engine/models/KXGEReceiptQueue.h"
#include "engine/models/templates/KXGEInAppTemplate.h"
#include "engine/registry/KXGEModelContainerKeys.h"
#include "inapppurchase/IPurchaseFacade.h"
#include "platform/lattice/Types.h"

#include <optional>

/// Sells what costs money: the platform's store takes it, the back end gives the goods for the receipt.
class KXGEPaymentModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::PAYMENT_MODEL;

    static constexpr auto PURCHASE_GENERAL_ERROR_CODE = "purchaseGeneralError"; // nobody to buy, or no store
    static constexpr auto PURCHASE_FACADE_ERROR_CODE = "purchaseFacadeError";   // the store refused
    static constexpr auto PURCHASE_SERVER_ERROR_CODE = "purchaseServerError";   // paid; the goods come later

    /// Starts the store's service.
    void initialize(Callback<> onSuccess, Callback<> onError);
    bool isInitialized() const { return _isInitialized; }
    /// Writes the store's prices into the products, once in each run.
    void setInAppsPrices(const std::vector<KXGEInAppTemplatePtr>& inapps, Callback<> onSuccess,
                         Callback<> onError);
    /// Answers once the game is active. While the store is busy with another purchase nothing happens and no
    /// answer comes.
    void purchaseInApp(const KXGEInAppTemplatePtr& inapp, Callback<> onSuccess, Callback<> onCancel,
                       Callback<std::string> onError);
    /// Registers the receipts that still wait for it. Needs a save game.
    void recoverFailedPurchases(Callback<> onEnd = {});

protected:
    void init() override;
    /// The platform's store, or none.
    virtual PurchaseFacadePtr createPurchaseFacade() { return nullptr; }

private:
    struct Answer {
        Callback<> onSuccess, onError;
    };
    struct PriceRequest : Answer {
        std::vector<KXGEInAppTemplatePtr> inapps;
    };
    struct Order {
        KXGEInAppTemplatePtr inapp;
        Callback<> onSuccess, onCancel;
        Callback<std::string> onError;
    };

    void listenToStore();
    void endStart(bool isReady);
    void onPrices(PurchaseEvent& event);
    void failPrices();
    /// Ends the wait for them.
    std::vector<PriceRequest> takePriceRequests();
    void onPurchased(PurchaseEvent& event);
    void onPurchaseFailed(PurchaseErrorEvent& event);
    void onOwnedPurchases(PurchaseEvent& event);
    /// Ends the wait for the store's answer.
    std::optional<Order> takeOrder();
    KXGEReceiptQueue::Record keep(const DGPurchase& purchase);
    void consume(const KXGEReceiptQueue::Record& record);
    void complete(const Order& order, const KXGEReceiptQueue::Record& record, int retriesLeft);

    PurchaseFacadePtr _facade;
    std::shared_ptr<KXGEReceiptQueue> _receipts;
    bool _isInitialized = false;
    bool _arePricesSet = false;
    std::vector<Answer> _starts;
    std::vector<PriceRequest> _priceRequests;
    std::optional<Order> _order;                                       // what the store is selling now
    lattice::AnimationPtr _startSilence, _priceSilence, _orderSilence; // end what the store never answers
};

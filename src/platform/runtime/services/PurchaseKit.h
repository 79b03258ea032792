#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// The App Store's purchases. A transaction stays open until finish().
/// Events (data): "productDetailsLoaded" ({"products": [{"productId", "price", "localeId",
/// "localizedPrice"}], "invalidIds"}), "productDetailsFailed" (text); "purchaseSucceeded" ({"productId",
/// "transactionId", "receipt"}), "purchaseCancelled", "purchaseFailed" (text); "receiptRefreshed" (the
/// receipt), "receiptRefreshFailed"; "transactionsRestored", "transactionRestoreFailed" (text).
class PurchaseKit : public Service {
public:
    virtual bool isAvailable() const { return false; }
    virtual void setManualTransactionMode(bool) {}
    virtual void loadProductDetails(const std::vector<std::string>& /*ids*/) {}
    virtual void buy(const std::string& /*id*/) {}
    virtual void finish(const std::string& /*transactionId*/) {}
    virtual void refreshReceipt() {}
    /// The purchases of earlier times succeed once more.
    virtual void restore() {}
};

}

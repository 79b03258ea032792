/*
 * Turns the events of the App Store kit into purchase and error events. A purchase with a receipt
 * is delivered straight away; those without gather in _withoutReceipt until one refreshed receipt
 * serves them all. While _restored holds a list, even an empty one, a restore is running, and
 * reported purchases go into that list to be told together at its end.
 */
#include "inapppurchase/ios/IOSPurchaseFacade.h"

namespace {

// "(null)" is what Objective-C writes when it formats a missing string.
bool isMissing(const std::string& receipt) {
    return receipt.empty() || receipt == "(null)";
}

}

void IOSPurchaseFacade::init() {
    using Error = PurchaseErrorEvent;
    if (!isSupported()) return;
    // Leaves it to deliver() to finish a transaction, after the purchase has been announced.
    _kit->setManualTransactionMode(true);
    _kit->addEventListener("productDetailsLoaded", this, &IOSPurchaseFacade::onDetails);
    _kit->addEventListener("productDetailsFailed", this, [this](Event& event) {
        fail(Error::GET_PRICE_ERROR, Error::GENERAL_ERROR_CODE, event.data.text());
    });
    _kit->addEventListener("purchaseSucceeded", this, &IOSPurchaseFacade::onPurchased);
    _kit->addEventListener("purchaseCancelled", this,
                           [this] { fail(Error::PURCHASE_ERROR, Error::USER_CANCELED_ERROR_CODE); });
    _kit->addEventListener("purchaseFailed", this, [this](Event& event) {
        fail(Error::PURCHASE_ERROR, Error::GENERAL_ERROR_CODE, event.data.text());
    });
    _kit->addEventListener("receiptRefreshed", this, [this](Event& event) { onReceipt(event.data.text()); });
    // A failed refresh takes the same way with an empty receipt, so the waiting purchases are let
    // go and an error is told.
    _kit->addEventListener("receiptRefreshFailed", this, [this] { onReceipt({}); });
    _kit->addEventListener("transactionsRestored", this, [this] {
        PurchaseEvent event(PurchaseEvent::GET_PURCHASES_SUCCESS);
        // Emptied before the event goes out, so a purchase that arrives while listeners run isn't
        // taken for a restored one. Without a running restore the list told is empty.
        event.purchases = std::exchange(_restored, {}).value_or(std::vector<DGPurchase>());
        dispatchEvent(event);
    });
    _kit->addEventListener("transactionRestoreFailed", this, [this](Event& event) {
        // Ends the restore and drops what it had gathered; otherwise later purchases would vanish
        // into the list.
        _restored.reset();
        fail(Error::GET_PURCHASES_ERROR, Error::GENERAL_ERROR_CODE, event.data.text());
    });
}

void IOSPurchaseFacade::getPurchases(bool allowServerRefresh) {
    if (!allowServerRefresh)
        throw Error("ERROR - getPurchases(): no local refresh is allowed on this system. Set "
                    "allowServerRefresh always to 'true'.");
    // Must come before restore(), because onPurchased() tells restored purchases from new ones by
    // it.
    _restored.emplace();
    _kit->restore();
}

void IOSPurchaseFacade::fail(const char* type, const char* code, const std::string& text) {
    DebugEvent debug(text);
    dispatchEvent(debug);
    PurchaseErrorEvent event(type, code, text);
    dispatchEvent(event);
}

void IOSPurchaseFacade::onDetails(Event& event) {
    // One unknown id fails the whole request: of three ids with one invalid, the other two get no
    // price either.
    if (event.data["invalidIds"].size() > 0)
        return fail(PurchaseErrorEvent::GET_PRICE_ERROR,
                    PurchaseErrorEvent::DIGITAL_GOOD_NOT_FOUND_ERROR_CODE);
    PurchaseEvent prices(PurchaseEvent::GET_PRICE_SUCCESS);
    event.data["products"].forEach([&](const std::string&, const Value& product) {
        prices.prices.push_back({.dgID = product["productId"].text(),
                                 .price = toText(product["price"]),
                                 .currency = product["localeId"].text(),
                                 .localizedPrice = product["localizedPrice"].text()});
    });
    dispatchEvent(prices);
}

void IOSPurchaseFacade::onPurchased(Event& event) {
    // A restored purchase is noted by its product alone, without a receipt.
    if (_restored) return _restored->push_back({.digitalGoodID = event.data["productId"].text()});
    if (!isMissing(event.data["receipt"].text())) return deliver(event.data, event.data["receipt"].text());
    _withoutReceipt.push_back(event.data);
    // Only the first one asks for a refresh. A second makes the size 2 and waits for the same
    // answer.
    if (_withoutReceipt.size() == 1) _kit->refreshReceipt();
}

void IOSPurchaseFacade::onReceipt(const std::string& receipt) {
    // Taken out first, so a purchase without a receipt that comes in during delivery finds an
    // empty list and asks for a refresh of its own.
    const auto transactions = std::exchange(_withoutReceipt, {});
    if (transactions.empty()) return;
    // Without one they stay open: the store reports the purchases again at the next start.
    if (isMissing(receipt))
        return fail(PurchaseErrorEvent::PURCHASE_ERROR, PurchaseErrorEvent::GENERAL_ERROR_CODE);
    for (const Value& transaction : transactions)
        deliver(transaction, receipt);
}

void IOSPurchaseFacade::deliver(const Value& transaction, const std::string& receipt) {
    PurchaseEvent event(PurchaseEvent::PURCHASE_SUCCESS);
    event.purchases.push_back({.digitalGoodID = transaction["productId"].text(), .receipt = receipt});
    dispatchEvent(event);
    // By now the receipt is kept on the device. Had the game ended before, the purchase would come again.
    _kit->finish(transaction["transactionId"].text());
}

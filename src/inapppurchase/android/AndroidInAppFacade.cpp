/*
 * Sends named calls to the billing extension and hears its answers as status events, which
 * onStatus() sorts by their code. The store requests pass through service(), which throws until
 * SETUP_SUCCESS has been heard. Answers come as JSON text, some with further JSON inside their
 * strings, and leave as purchase or error events. A product to be consumed at once is remembered
 * by its id until its purchase is reported, and is then consumed after a wait.
 */
#include "inapppurchase/android/AndroidInAppFacade.h"

#include "platform/core/Json.h"
#include "platform/runtime/Device.h"
#include "utils/core/Utils.h"

#include <map>

namespace {

// How long a new purchase waits after the old one was asked to be consumed, and a bought product
// before its own consumption. onStatus() has no handler for an answer to a consume, so both waits
// end by time alone.
constexpr double CONSUME_TIME = 2000; // milliseconds

// Unreadable text becomes an empty value, so callers test what they got instead of catching
// errors.
Value readJson(const std::string& text) {
    try {
        return parseJson(text);
    } catch (const Error&) {
        return {};
    }
}

/// The records of a list, each of which is a JSON text of its own.
std::vector<std::string> recordsIn(const std::string& text, const char* list) {
    // A list of two products gives two strings, and each has to go through readJson() once more
    // before its fields can be read.
    return fromValue<std::vector<std::string>>(readJson(text)[list]);
}

}

void AndroidInAppFacade::init() {
    // On other devices no extension is created, and isSupported() stays false.
    if (runtime::Device::current().manufacturer.find("Android") == std::string::npos) return;
    _extension = runtime::Extension::create(EXT_NAME);
    if (_extension) _extension->addEventListener("status", this, &AndroidInAppFacade::onStatus);
}

// The request's name serves only to word the error.
runtime::Extension& AndroidInAppFacade::service(const std::string& request) const {
    if (!_isAvailable)
        throw Error(request + ": service not started! Please call startService() and wait for "
                              "PurchaseEvent.SERVICE_READY event.");
    return *_extension;
}

void AndroidInAppFacade::getPrices(const std::vector<std::string>& ids) {
    service("getPrices").call("getProdutsInfo", toValue(ids));
}

void AndroidInAppFacade::purchase(const std::string& id, bool consumeImmediately) {
    // Called for its check alone: a service that isn't ready throws here, to the caller, before
    // anything is consumed or put off.
    service("purchase");
    // Checks the service again, because it may run only after the wait, and notes the id just
    // before the purchase is made.
    const Callback<> buy = guard(this, [=, this] {
        if (consumeImmediately) _consumedAtOnce.insert(id);
        service("purchase").call("makePurchase", id);
    });
    // Only a product that is to be consumed at once and is still in the last inventory takes the
    // longer way: its old purchase is consumed first, since an owned product can't be bought
    // again.
    const auto owned = std::ranges::find(_inventory, id, &DGPurchase::digitalGoodID);
    if (!consumeImmediately || owned == _inventory.end()) return buy();
    consumePurchase(id, owned->licenseKey);
    Utils::wait(buy, CONSUME_TIME);
}

void AndroidInAppFacade::consumePurchase(const std::string& id, const std::string& token) {
    service("consumePurchase").call("consumePurchase", id, token);
}

void AndroidInAppFacade::onStatus(runtime::StatusEvent& event) {
    using Self = AndroidInAppFacade;
    using Error = PurchaseErrorEvent;
    static const std::map<std::string, std::function<void(Self&, const std::string&)>> HANDLERS{
        {"SETUP_SUCCESS", &Self::onSetUp},
        {"SETUP_ERROR", &Self::onSetUpFailed},
        {"PRODUCT_INFO_RECEIVED", &Self::onPrices},
        {"PRODUCT_INFO_ERROR", [](Self& self, auto& text) { self.fail(Error::GET_PRICE_ERROR, text); }},
        {"PURCHASE_SUCCESSFUL", &Self::onPurchased},
        {"PURCHASE_ERROR", [](Self& self, auto& text) { self.fail(Error::PURCHASE_ERROR, text); }},
        {"PURCHASE_DISABLED", [](Self& self, auto& text) { self.fail(Error::PURCHASE_ERROR, text); }},
        {"RESTORE_PRODUCT_INFO_RECEIVED", &Self::onInventory},
        {"RESTORE_PRODUCT_INFO_ERROR",
         [](Self& self, auto& text) { self.fail(Error::GET_PURCHASES_ERROR, text); }},
    };
    // Codes without a handler are ignored.
    if (const auto handler = HANDLERS.find(event.code); handler != HANDLERS.end())
        handler->second(*this, event.level);
}

void AndroidInAppFacade::fail(const char* type, const std::string& text) {
    PurchaseErrorEvent event(type, {}, text);
    dispatchEvent(event);
}

void AndroidInAppFacade::onSetUp(const std::string&) {
    _isAvailable = true;
    dispatchEvent(PurchaseEvent::SERVICE_READY);
}

void AndroidInAppFacade::onSetUpFailed(const std::string& text) {
    _isAvailable = false;
    fail(PurchaseErrorEvent::SERVICE_UNAVAILABLE_ERROR, text);
}

// The extension's one price text fills both the plain and the localized price.
void AndroidInAppFacade::onPrices(const std::string& text) {
    PurchaseEvent event(PurchaseEvent::GET_PRICE_SUCCESS);
    for (const Value& product : mapped(recordsIn(text, "details"), readJson))
        event.prices.push_back({.dgID = product["productId"].text(),
                                .price = product["price"].text(),
                                .currency = product["price_currency_code"].text(),
                                .localizedPrice = product["price"].text()});
    dispatchEvent(event);
}

void AndroidInAppFacade::onPurchased(const std::string& text) {
    // Two rounds of parsing: the answer itself, then the signed data within its receipt, which is
    // JSON kept as a string.
    const Value bought = readJson(readJson(text)["receipt"]["signedData"].text());
    if (!bought.isTable()) return fail(PurchaseErrorEvent::PURCHASE_ERROR, "unreadable answer");
    PurchaseEvent event(PurchaseEvent::PURCHASE_SUCCESS);
    event.purchases.push_back({.digitalGoodID = bought["productId"].text(),
                               .receipt = text,
                               .licenseKey = bought["purchaseToken"].text()});
    const DGPurchase& purchase = event.purchases.front();
    // erase() returns 1 if the id was noted and 0 if not, so a note is good for one purchase. The
    // callback captures a copy of the purchase, though the name is a reference, because the event
    // is gone by the time it runs.
    if (_consumedAtOnce.erase(purchase.digitalGoodID) > 0)
        Utils::wait(guard(this, [=, this] { consumePurchase(purchase.digitalGoodID, purchase.licenseKey); }),
                    CONSUME_TIME);
    dispatchEvent(event);
}

void AndroidInAppFacade::onInventory(const std::string& text) {
    PurchaseEvent event(PurchaseEvent::GET_PURCHASES_SUCCESS);
    for (const std::string& record : recordsIn(text, "purchases")) {
        const Value bought = readJson(record);
        // Wrapped so that a receipt has the same path to its signed data, receipt then signedData,
        // as the answer that onPurchased() passes on.
        const Value receipt = Value::newTable({{"signedData", record}});
        event.purchases.push_back({.digitalGoodID = bought["productId"].text(),
                                   .receipt = writeJson(Value::newTable({{"receipt", receipt}})),
                                   .licenseKey = bought["purchaseToken"].text()});
    }
    // Stored before the event goes out, so a listener that buys at once is checked against the new
    // list.
    _inventory = event.purchases;
    dispatchEvent(event);
}

/*
 * Takes a purchase from the store's window to the back end's goods. Three waits, for the start,
 * the prices and an order, end either with an event of the facade or with a juggler delay;
 * whichever comes first takes the stored callbacks, so the other finds nobody to answer. A paid
 * purchase goes into the receipt queue before anything else, is registered with the back end next,
 * and is consumed in the store only after that. Receipts that get stuck on the way are picked up
 * again by recoverFailedPurchases.
 */
#include "engine/models/KXGEPaymentModel.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/core/Json.h"
#include "platform/lattice/Juggler.h"
#include "platform/runtime/Application.h"

namespace {

// Counts the tries after the first registration, so one order sends its receipt up to four times.
constexpr int RETRIES = 3;
constexpr double RETRY_DELAY = 0.5; // seconds
// How long the store may take, in seconds that the game is active. The player reads and types in between.
constexpr double SERVICE_TIMEOUT = 10.0, PURCHASE_TIMEOUT = 120.0;

/// The store's own window may have put the game to sleep.
template <class... Parameters>
Callback<Parameters...> whenActive(const Callback<Parameters...>& callback) {
    // Callback and parameters are captured by value, because they may run long after the store's
    // event is gone.
    return [callback](Parameters... parameters) {
        runtime::Application::current().runWhenActive([=] { callback(parameters...); });
    };
}

/// Statistics report the receipt. Some stores' receipts can't be read.
void keepReceipt(KXGEInAppTemplate& inapp, const DGPurchase& purchase) {
    // If the text can't be parsed or has no "receipt", the product keeps the receipt and signature
    // it had. The purchase goes on regardless, since registration sends the raw text from the
    // queue's record.
    try {
        const Value receipt = parseJson(purchase.receipt)["receipt"];
        if (receipt.isNone()) return;
        inapp.receipt = writeJson(receipt);
        inapp.signature = purchase.licenseKey;
    } catch (const Error&) {
    }
}

}

void KXGEPaymentModel::init() {
    // The queue calls this for each receipt it registers, whether an order or a recovery sent it,
    // so consuming doesn't depend on an open order.
    _receipts = make<KXGEReceiptQueue>(
        guard(this, [this](const KXGEReceiptQueue::Record& record) { consume(record); }));
}

void KXGEPaymentModel::initialize(Callback<> onSuccess, Callback<> onError) {
    if (_isInitialized) return onSuccess();
    _starts.push_back({onSuccess, onError});
    // Callers that come during a start only join the list; the first one's start answers them all.
    // A failed start empties the list, so the next call tries again from the beginning.
    if (_starts.size() > 1) return;
    _facade = createPurchaseFacade();
    if (!_facade || !_facade->isSupported()) return endStart(false);
    listenToStore();
    // Listeners and time limit are in place before the service starts, so an answer given within
    // startService() is handled like a later one.
    _startSilence = lattice::juggler().delayCall(this, SERVICE_TIMEOUT, [this] { endStart(false); });
    _facade->startService();
}

void KXGEPaymentModel::listenToStore() {
    _facade->addEventListener(PurchaseEvent::SERVICE_READY, this, [this] { endStart(true); });
    _facade->addEventListener(PurchaseErrorEvent::SERVICE_UNAVAILABLE_ERROR, this,
                              [this] { endStart(false); });
    _facade->addEventListener(PurchaseEvent::GET_PRICE_SUCCESS, this, &KXGEPaymentModel::onPrices);
    _facade->addEventListener(PurchaseErrorEvent::GET_PRICE_ERROR, this, &KXGEPaymentModel::failPrices);
    _facade->addEventListener(PurchaseEvent::PURCHASE_SUCCESS, this, &KXGEPaymentModel::onPurchased);
    _facade->addEventListener(PurchaseErrorEvent::PURCHASE_ERROR, this, &KXGEPaymentModel::onPurchaseFailed);
}

void KXGEPaymentModel::endStart(bool isReady) {
    lattice::juggler().remove(std::exchange(_startSilence, nullptr));
    _isInitialized = isReady;
    // The list is emptied before the callbacks run. One that calls initialize again after a
    // failure therefore begins a new start and doesn't change the list being walked.
    for (const Answer& start : std::exchange(_starts, {}))
        isReady ? start.onSuccess() : start.onError();
}

void KXGEPaymentModel::setInAppsPrices(const std::vector<KXGEInAppTemplatePtr>& inapps, Callback<> onSuccess,
                                       Callback<> onError) {
    if (!_isInitialized) return onError();
    if (_arePricesSet || inapps.empty()) return onSuccess();
    // Requests pile up and one answer of the store ends them all. Each new one restarts the time
    // limit: a second request 6 seconds after the first moves the end to 16 seconds after the
    // first.
    _priceRequests.push_back({{onSuccess, onError}, inapps});
    lattice::juggler().remove(_priceSilence);
    _priceSilence = lattice::juggler().delayCall(this, SERVICE_TIMEOUT, [this] { failPrices(); });
    _facade->getPrices(mapped(inapps, &KXGEInAppTemplate::sku));
}

std::vector<KXGEPaymentModel::PriceRequest> KXGEPaymentModel::takePriceRequests() {
    lattice::juggler().remove(std::exchange(_priceSilence, nullptr));
    return std::exchange(_priceRequests, {});
}

void KXGEPaymentModel::failPrices() {
    for (const PriceRequest& request : takePriceRequests())
        request.onError();
}

void KXGEPaymentModel::onPrices(PurchaseEvent& event) {
    for (const PriceRequest& request : takePriceRequests()) {
        // An empty answer fails the requests and leaves the flag down, so prices can be asked for
        // again. A product that a non-empty answer doesn't name keeps its old price, and its
        // request still succeeds.
        _arePricesSet = _arePricesSet || !event.prices.empty();
        for (const DGPrice& price : event.prices)
            if (const auto inapp = findBy(request.inapps, &KXGEInAppTemplate::sku, price.dgID))
                inapp->price = price.localizedPrice;
        event.prices.empty() ? request.onError() : request.onSuccess();
    }
}

void KXGEPaymentModel::purchaseInApp(const KXGEInAppTemplatePtr& inapp, Callback<> onSuccess,
                                     Callback<> onCancel, Callback<std::string> onError) {
    const Order order{inapp, whenActive(onSuccess), whenActive(onCancel), whenActive(onError)};
    if (!getModel<KXGESavegameModel>()->currentSaveGame || !_isInitialized)
        return order.onError(PURCHASE_GENERAL_ERROR_CODE);
    if (_order) return;
    // The order is stored before the store is asked, so that even an immediate answer finds it.
    _order = order;
    _orderSilence = lattice::juggler().delayCall(this, PURCHASE_TIMEOUT, [this] {
        if (const auto unanswered = takeOrder()) unanswered->onError(PURCHASE_FACADE_ERROR_CODE);
    });
    _facade->purchase(inapp->sku);
}

std::optional<KXGEPaymentModel::Order> KXGEPaymentModel::takeOrder() {
    // Clearing the order before anyone is told lets a callback start the next purchase at once,
    // and a second answer to the same order finds nothing.
    lattice::juggler().remove(std::exchange(_orderSilence, nullptr));
    return std::exchange(_order, {});
}

void KXGEPaymentModel::onPurchaseFailed(PurchaseErrorEvent& event) {
    const auto order = takeOrder();
    if (!order) return;
    if (event.code == PurchaseErrorEvent::USER_CANCELED_ERROR_CODE)
        order->onCancel();
    else
        order->onError(PURCHASE_FACADE_ERROR_CODE);
}

void KXGEPaymentModel::onPurchased(PurchaseEvent& event) {
    const DGPurchase& purchase = event.purchases.front();
    // The receipt is stored before the order is looked at, so a payment isn't lost when nobody
    // waits for it. If the answer comes after the 120 seconds, the order is gone and recovery
    // registers the receipt without calling the buyer's callbacks.
    const auto record = keep(purchase);
    // The store may tell of an earlier purchase that the game never heard of.
    if (!_order || _order->inapp->sku != purchase.digitalGoodID) return recoverFailedPurchases();

    const Order order = *takeOrder();
    keepReceipt(*order.inapp, purchase);
    _receipts->registerReceipt(record, guard(this, [=, this] { complete(order, record, RETRIES); }));
}

KXGEReceiptQueue::Record KXGEPaymentModel::keep(const DGPurchase& purchase) {
    // The back end knows products by template id, the store by sku. A sku without a template is
    // stored as it is, and consume() turns the id back in the same way.
    const auto inapp = getModel<KXGETemplatesModel>()->getInAppTemplateBySky(purchase.digitalGoodID);
    return _receipts->add(inapp ? inapp->id : purchase.digitalGoodID, purchase.receipt, purchase.licenseKey);
}

// The queue's answer doesn't say whether registration worked; what tells is whether the record has
// left the queue.
void KXGEPaymentModel::complete(const Order& order, const KXGEReceiptQueue::Record& record, int retriesLeft) {
    // Once the receipt is registered, the goods are the player's, whatever becomes of the save.
    if (!_receipts->contains(record))
        return getModel<KXGESavegameModel>()->updateSavegame(order.onSuccess, order.onSuccess);
    // With 3 retries the calls get 3, 2, 1 and 0. The first three each wait half a second and run
    // a recovery, the last reports the error. The record stays queued for a later recovery.
    if (retriesLeft == 0) return order.onError(PURCHASE_SERVER_ERROR_CODE);
    lattice::juggler().delayCall(this, RETRY_DELAY, [=, this] {
        recoverFailedPurchases(guard(this, [=, this] { complete(order, record, retriesLeft - 1); }));
    });
}

void KXGEPaymentModel::recoverFailedPurchases(Callback<> onEnd) {
    const auto savegames = getModel<KXGESavegameModel>();
    if (!savegames->currentSaveGame) return onEnd();
    if (_receipts->hasOwn()) return _receipts->registerAll([=] { savegames->updateSavegame(onEnd, onEnd); });

    // What was registered while the store was out of reach still has to be consumed.
    if (_isInitialized && !_order && _facade->needsConsuming()) {
        _facade->addEventListener(PurchaseEvent::GET_PURCHASES_SUCCESS, this,
                                  &KXGEPaymentModel::onOwnedPurchases);
        _facade->getPurchases();
    }
    onEnd();
}

void KXGEPaymentModel::onOwnedPurchases(PurchaseEvent& event) {
    // The listener serves one answer; each recovery that asks for the list adds it again.
    _facade->removeEventListener(PurchaseEvent::GET_PURCHASES_SUCCESS, this,
                                 &KXGEPaymentModel::onOwnedPurchases);
    for (const DGPurchase& purchase : event.purchases) {
        // Say A and B are registered and the store lists B and C: B is consumed, C is queued as
        // new, and A is forgotten below because the store no longer lists it.
        if (_receipts->isRegistered(purchase.licenseKey))
            _facade->consumePurchase(purchase.digitalGoodID, purchase.licenseKey);
        else if (!_receipts->isWaiting(purchase.licenseKey))
            keep(purchase); // it was paid, but the game was gone before the store could tell
    }
    _receipts->keepRegistered(mapped(event.purchases, &DGPurchase::licenseKey));
    // This can't go round in circles: with own receipts waiting, recovery registers them and
    // doesn't ask the store for its list.
    if (_receipts->hasOwn()) recoverFailedPurchases();
}

void KXGEPaymentModel::consume(const KXGEReceiptQueue::Record& record) {
    // The license key is already among the registered ones, which is how the next recovery
    // recognises the purchase.
    if (!_isInitialized) return; // the next recovery does it
    const auto inapp =
        findBy(getModel<KXGETemplatesModel>()->getInApps(), &KXGEInAppTemplate::id, record["id"].text());
    _facade->consumePurchase(inapp ? inapp->sku : record["id"].text(), record["licenseKey"].text());
}

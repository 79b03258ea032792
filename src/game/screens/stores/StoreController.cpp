/*
 * Sorts the products into two lists by currency, gets their prices before the screen opens, and
 * carries out purchases. A tapped card's event bubbles to the view and leads to buy, which reports
 * the start and the outcome to the statistics and takes the loading sign away at the end.
 */
#include "game/screens/stores/StoreController.h"

#include "engine/globals/KXGEGlobalData.h"
#include "game/rules/PaymentModel.h"

void StoreController::initModelWithTemplateModel() {
    Screen::initModelWithTemplateModel();
    for (const auto& product : templates().getInApps()) {
        if (product->coinType == KXGEGlobalData::PREMIUM_COIN_KEY) model()->coins.push_back(product);
        if (product->coinType == KXGEGlobalData::BASIC_COIN_KEY) model()->quarzine.push_back(product);
    }
    // Smallest offer first. Products with equal offers keep the order of the templates.
    for (auto* products : {&model()->coins, &model()->quarzine})
        std::ranges::stable_sort(*products, {}, &KXGEInAppTemplate::offer);
}

void StoreController::preinitialize(Callback<> success, Callback<> error) {
    // Runs once the base class has succeeded. An unsupported facade goes straight to success, as
    // does the second callback of initialize. So error is reached only through the base step or
    // through setInAppsPrices.
    const auto fetchPrices = [success, error] {
        const auto payments = getModel<PaymentModel>();
        if (payments->purchaseFacadeSystemNotSupported) return success();
        payments->initialize([payments, success,
                              error] { payments->setInAppsPrices(templates().getInApps(), success, error); },
                             success);
    };
    Screen::preinitialize(fetchPrices, error);
}

void StoreController::initializeViewEvents() {
    Screen::initializeViewEvents();
    view()->addEventListener(StoreGroupItemRenderer::BUY_ITEM, this,
                             [this](Event& event) { buy(event.data.object<KXGEInAppTemplate>()); });
}

void StoreController::buy(const KXGEInAppTemplatePtr& product) {
    // Makes the callback for a completed or a cancelled purchase; the two differ only in the
    // statistics method that is passed in.
    const auto ending = [this, product](void (StatsManager::*report)(const KXGEInAppTemplatePtr&)) {
        return guard(this, [this, product, report] {
            (statsManager().*report)(product);
            view()->removeLoading();
        });
    };
    // The purchase starts from the callback of the loading sign, so its outcome can't try to
    // remove a sign that isn't there yet.
    view()->showLoadingInfo(guard(this, [this, product, ending] {
        statsManager().registerPurchaseInit(product);
        getModel<PaymentModel>()->purchaseInApp(
            product, ending(&StatsManager::registerPurchaseComplete),
            ending(&StatsManager::registerPurchaseCanceled), guard(this, [this, product](const std::string&) {
                statsManager().registerPurchaseError(product);
                // The error is shown from the callback of the removal, after the loading sign.
                view()->removeLoading(guard(this, [this] { view()->showError(); }));
            }));
    }));
}

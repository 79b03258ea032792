/*
 * Takes purchases through the store to the back end, with doubles for both stores and with
 * requests that the test serves or fails. A sale gives a receipt, which goes out as purchaseInApp;
 * on Android the model has the goods consumed once that has succeeded, so the store keeps them
 * until then. What was paid but not registered is tried again, after a new start by
 * recoverFailedPurchases. The callbacks write into heard, whose order shows what the player is
 * told. The last two tests use the store facades directly.
 */
#include "game/rules/PaymentModel.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "inapppurchase/android/AndroidInAppFacade.h"
#include "inapppurchase/ios/IOSPurchaseFacade.h"
#include "platform/lattice/Juggler.h"
#include "platform/runtime/Device.h"
#include "platform/runtime/Extension.h"
#include "platform/runtime/services/PurchaseKit.h"
#include "tests/game/RulesTest.h"

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

namespace {

/// Google Play: writes down what it is asked for and answers by the test's words.
struct Billing : runtime::Extension {
    std::vector<std::string> calls;

    Value callList(const std::string& name, const List& arguments) override {
        std::string call = name;
        for (const Value& argument : arguments)
            call += " " + (argument.isList() ? writeJson(argument) : toText(argument));
        calls.push_back(call);
        return {};
    }
    void answer(const std::string& code, const Value& level = "") {
        runtime::StatusEvent event(code, level.isText() ? level.text() : writeJson(level));
        dispatchEvent(event);
    }
    void sell(const std::string& sku) {
        // The purchase is JSON text inside a receipt that is turned into JSON itself, so
        // signedData has to be parsed a second time to get at the token.
        const Value bought = Value::newTable({{"productId", sku}, {"purchaseToken", "token"}});
        const Value receipt = Value::newTable({{"signedData", writeJson(bought)}, {"signature", "s"}});
        answer("PURCHASE_SUCCESSFUL", Value::newTable({{"receipt", receipt}}));
    }
};

struct AppStore : runtime::PurchaseKit {
    std::vector<std::string> calls;

    bool isSupported() const override { return true; }
    void buy(const std::string& id) override { calls.push_back("buy " + id); }
    void finish(const std::string& transactionId) override { calls.push_back("finish " + transactionId); }
    void refreshReceipt() override { calls.push_back("refresh"); }
    void sell(const std::string& sku, const std::string& receipt) {
        dispatchEvent("purchaseSucceeded", false,
                      Value::newTable({{"productId", sku}, {"transactionId", "t1"}, {"receipt", receipt}}));
    }
};

struct PaymentModelTest : RulesTest {
    std::vector<std::string> heard;
    std::shared_ptr<Billing> billing = make<Billing>();
    std::shared_ptr<AppStore> appStore = make<AppStore>();
    std::shared_ptr<PaymentModel> payment;
    // Index of the first request that serve hasn't dealt with. The list isn't cleared, so tests
    // can still look at its end.
    std::size_t answered = 0;

    PaymentModelTest() {
        // Both stores are put in place before a model is made, and the platform given to start
        // decides which one is used.
        runtime::Extension::provide(AndroidInAppFacade::EXT_NAME, [this] { return billing; });
        runtime::replaceService<runtime::PurchaseKit>(appStore);
    }
    ~PaymentModelTest() override {
        runtime::Extension::provide(AndroidInAppFacade::EXT_NAME, {});
        KXGEPlatformUtils::setPlatform(KXGEPlatformUtils::DESKTOP_ID);
    }

    // Makes a new model over the same doubles, so a second call serves as a new run of the
    // program. Android's store is ready after its own answer; with isAnswered false it stays
    // silent.
    void start(const char* platform, bool isAnswered = true) {
        KXGEPlatformUtils::setPlatform(platform);
        if (KXGEPlatformUtils::isAndroid()) runtime::Device::current().manufacturer = "Android Linux";
        payment = make<PaymentModel>();
        payment->initialize(hearing("ready"), hearing("no store"));
        if (isAnswered) billing->answer("SETUP_SUCCESS");
    }
    std::function<void()> hearing(const std::string& what) {
        return [this, what] { heard.push_back(what); };
    }
    void buy(const KXGEInAppTemplatePtr& inapp) {
        payment->purchaseInApp(inapp, hearing("bought"), hearing("cancelled"),
                               [this](const std::string& code) { heard.push_back(code); });
    }
    KXGEInAppTemplatePtr product() const { return templatesModel->getInApps().front(); }

    /// The back end answers all there is, or nobody can reach it. Gives what it was asked.
    std::vector<std::string> serve(bool isReachable) {
        std::vector<std::string> actions;
        // The size is read anew each time, as an answer may cause another request: a registered
        // purchase is followed by a save.
        while (answered < backEnd->requests.size()) {
            const auto request = backEnd->requests[answered++];
            actions.push_back(request.action);
            if (isReachable)
                request.succeed(json("{'_id': 'a1', 'clientData': {}}"));
            else
                request.fail();
        }
        return actions;
    }
};

}

TEST_F(PaymentModelTest, WhoHasPaidGetsTheGoodsAtTheNextStartAtTheLatest) {
    start(KXGEPlatformUtils::ANDROID_ID);
    const std::string sku = product()->sku;
    // The store knows the product by its sku and the back end by its id. They have to differ here,
    // or a mix-up would go unnoticed.
    ASSERT_NE(sku, product()->id);
    buy(product());
    buy(product());
    EXPECT_THAT(billing->calls, ElementsAre("init ", "makePurchase " + sku)) << "one purchase at a time";
    billing->sell(sku);
    EXPECT_EQ(product()->signature, "token");
    EXPECT_EQ(backEnd->requests.back().params["inAppId"].text(), product()->id);
    // The attempts have to end within these 10 seconds with an error for the player, while the
    // receipt is kept for later.
    for (int i = 0; i < 20; ++i) {
        serve(false);
        lattice::juggler().advance(0.5);
    }
    EXPECT_THAT(heard, ElementsAre("ready", KXGEPaymentModel::PURCHASE_SERVER_ERROR_CODE));

    // Makes the next model read what it knows of the purchase from the disk instead of from stores
    // still open in memory.
    runtime::Store::forgetAll();
    billing->calls.clear();
    start(KXGEPlatformUtils::ANDROID_ID);
    payment->recoverFailedPurchases(hearing("recovered"));
    EXPECT_THAT(serve(true), ElementsAre("purchaseInApp", "save"));
    // Consumed after the back end has registered it. In the other order, a failure in between
    // would leave the player without the goods and the store without a record of them.
    EXPECT_EQ(billing->calls.back(), "consumePurchase " + sku + " token");
    payment->recoverFailedPurchases(hearing("nothing left"));
    EXPECT_THAT(serve(true), IsEmpty());
    EXPECT_EQ(billing->calls.back(), "getInventory");

    // The first token is known as registered, so its goods are consumed at once without a new
    // registration. The second was paid for without the game hearing of it, so the back end is
    // asked first and the goods are consumed after its answer.
    const Value owned = Value::newList();
    for (const char* token : {"token", "never told to the game"})
        owned.list()->push_back(writeJson(Value::newTable({{"productId", sku}, {"purchaseToken", token}})));
    billing->calls.clear();
    billing->answer("RESTORE_PRODUCT_INFO_RECEIVED", Value::newTable({{"purchases", owned}}));
    EXPECT_THAT(billing->calls, ElementsAre("consumePurchase " + sku + " token"));
    EXPECT_EQ(backEnd->requests.back().params["inAppId"].text(), product()->id);
    EXPECT_THAT(serve(true), ElementsAre("purchaseInApp", "save"));
    EXPECT_EQ(billing->calls.back(), "consumePurchase " + sku + " never told to the game");
}

TEST_F(PaymentModelTest, ALostConnectionOnlyDelaysAPurchase) {
    start(KXGEPlatformUtils::ANDROID_ID);
    buy(product());
    billing->sell(product()->sku);
    serve(false);
    // The repeated request is answered while the application is inactive. Nothing is served after
    // it becomes active again, so the success that is heard then had been held back.
    application->setActive(false);
    lattice::juggler().advance(0.5);
    serve(true);
    EXPECT_THAT(heard, ElementsAre("ready"));
    application->setActive(true);
    EXPECT_THAT(heard, ElementsAre("ready", "bought"));
}

TEST_F(PaymentModelTest, ARegisteredReceiptIsASuccessWhateverBecomesOfTheSave) {
    start(KXGEPlatformUtils::ANDROID_ID);
    buy(product());
    billing->sell(product()->sku);
    const auto request = backEnd->requests.back();
    request.succeed(document);
    const auto save = backEnd->requests.back();
    ASSERT_EQ(save.action, "save");
    save.fail();
    EXPECT_THAT(heard, ElementsAre("ready", "bought"));
}

TEST_F(PaymentModelTest, AReceiptWaitsForWhoeverHasPaid) {
    start(KXGEPlatformUtils::ANDROID_ID);
    buy(product());
    billing->sell(product()->sku);
    serve(false);
    const Value own = document["_id"];
    for (const char* player : {"a guest", "the owner"}) {
        const bool isOwner = player == std::string_view("the owner");
        document.table()->set("_id", isOwner ? own : Value(player));
        logIn();
        // Skips what the log-in has asked, so that serve gives the requests of the recovery alone.
        answered = backEnd->requests.size();
        payment->recoverFailedPurchases();
        EXPECT_EQ(contains(serve(true), "purchaseInApp"), isOwner) << player;
    }
}

TEST_F(PaymentModelTest, WhatIsPaidWhileNobodyIsLoggedInBelongsToTheNextPlayer) {
    const auto player = savegames->currentSaveGame;
    // An empty game stands for nobody being logged in. The receipt then has no owner and waits,
    // and the player who is in at the next recovery gets it.
    savegames->currentSaveGame = make<SaveGameVO>();
    start(KXGEPlatformUtils::ANDROID_ID);
    billing->sell(product()->sku);
    EXPECT_THAT(serve(true), IsEmpty());
    savegames->currentSaveGame = player;
    payment->recoverFailedPurchases();
    EXPECT_THAT(serve(true), ElementsAre("purchaseInApp", "save"));
}

TEST_F(PaymentModelTest, AStoreThatNeverAnswersEndsThePurchaseButLaterGoodsStillArrive) {
    start(KXGEPlatformUtils::ANDROID_ID);
    buy(product());
    lattice::juggler().advance(119);
    EXPECT_THAT(heard, ElementsAre("ready"));
    lattice::juggler().advance(2);
    EXPECT_THAT(heard, ElementsAre("ready", KXGEPaymentModel::PURCHASE_FACADE_ERROR_CODE));

    billing->sell(product()->sku);
    EXPECT_THAT(serve(true), Contains("purchaseInApp"));
    buy(product());
    billing->answer("PURCHASE_ERROR");
    // The second purchase's time limit has to end with its error. The three entries are ready, the
    // first time-out and this error; the late sale in between adds none.
    lattice::juggler().advance(121);
    EXPECT_THAT(heard, SizeIs(3)) << "each purchase has one answer";
}

TEST_F(PaymentModelTest, AStoreThatIsSlowToStartHoldsUpNobody) {
    start(KXGEPlatformUtils::ANDROID_ID, false);
    lattice::juggler().advance(11);
    EXPECT_THAT(heard, ElementsAre("no store"));
    billing->answer("SETUP_SUCCESS");
    payment->initialize(hearing("ready"), hearing("no store"));
    EXPECT_THAT(heard, ElementsAre("no store", "ready"));
}

TEST_F(PaymentModelTest, PricesComeFromTheStore) {
    start(KXGEPlatformUtils::ANDROID_ID);
    const auto ask = [&] {
        payment->setInAppsPrices(templatesModel->getInApps(), hearing("priced"), hearing("not priced"));
    };
    // Four questions follow: the first ends with the store's error, the second with the time
    // limit, the third with the prices, and the last without another answer from the store, as the
    // prices are known by then.
    ask();
    billing->answer("PRODUCT_INFO_ERROR");
    ask();
    lattice::juggler().advance(11);
    ask();
    // This error concerns goods already owned, so the question about prices has to stay open.
    billing->answer("RESTORE_PRODUCT_INFO_ERROR");
    const Value details = Value::newList();
    for (const std::string& sku : {product()->sku, std::string("unknown")})
        details.list()->push_back(writeJson(Value::newTable({{"productId", sku}, {"price", "1,99 €"}})));
    billing->answer("PRODUCT_INFO_RECEIVED", Value::newTable({{"details", details}}));
    ask();
    EXPECT_THAT(heard, ElementsAre("ready", "not priced", "not priced", "priced", "priced"));
    EXPECT_EQ(product()->price, "1,99 €");
}

TEST_F(PaymentModelTest, TheAppStoreKeepsATransactionUntilItsReceiptIsSafe) {
    start(KXGEPlatformUtils::IOS_ID);
    const std::string sku = product()->sku;
    buy(product());
    appStore->dispatchEvent("purchaseCancelled");
    buy(product());
    // The text (null) counts as a missing receipt, so the App Store is asked to refresh it. When
    // that fails the transaction isn't finished, and the App Store will deliver it again.
    appStore->sell(sku, "(null)");
    appStore->dispatchEvent("receiptRefreshFailed");
    EXPECT_THAT(heard, ElementsAre("ready", "cancelled", KXGEPaymentModel::PURCHASE_FACADE_ERROR_CODE));
    EXPECT_THAT(appStore->calls, ElementsAre("buy " + sku, "buy " + sku, "refresh"));

    // Unasked, as at the next start
    appStore->calls.clear();
    // Two sales without a receipt share one refresh. Both are finished before the back end has
    // answered, so the receipts have to be kept on the device by then.
    appStore->sell(sku, "(null)");
    appStore->sell("another", "(null)");
    for (int answers = 0; answers < 2; ++answers)
        appStore->dispatchEvent("receiptRefreshed", false, "receipt");
    EXPECT_THAT(appStore->calls, ElementsAre("refresh", "finish t1", "finish t1"));
    EXPECT_THAT(serve(true), Contains("purchaseInApp").Times(testing::Ge(2)));
}

TEST_F(PaymentModelTest, ADesktopHasNoStore) {
    start(KXGEPlatformUtils::DESKTOP_ID);
    buy(product());
    EXPECT_THAT(heard, ElementsAre("no store", KXGEPaymentModel::PURCHASE_GENERAL_ERROR_CODE));
    EXPECT_TRUE(payment->purchaseFacadeSystemNotSupported);
}

TEST_F(PaymentModelTest, WhatIsConsumedAtOnceCanBeBoughtAgain) {
    runtime::Device::current().manufacturer = "Android Linux";
    const auto store = make<AndroidInAppFacade>("");
    EXPECT_THROW(store->purchase("gold", true), Error) << "before the service is ready";
    billing->answer("SETUP_SUCCESS");
    const Value owned = Value::newList({R"({"productId": "gold", "purchaseToken": "old"})"});
    billing->answer("RESTORE_PRODUCT_INFO_RECEIVED", Value::newTable({{"purchases", owned}}));
    // Google Play doesn't sell again what is still owned, so the old gold is consumed first and
    // the purchase follows after a pause.
    store->purchase("gold", true);
    EXPECT_THAT(billing->calls, ElementsAre("consumePurchase gold old"));
    application->step(2000);
    EXPECT_EQ(billing->calls.back(), "makePurchase gold");
    billing->sell("gold");
    application->step(2000);
    EXPECT_EQ(billing->calls.back(), "consumePurchase gold token");
}

TEST_F(PaymentModelTest, TheAppStoreRestoresPurchasesWhenItMayAsk) {
    const auto store = make<IOSPurchaseFacade>();
    std::vector<std::string> restored;
    store->addEventListener(PurchaseEvent::GET_PURCHASES_SUCCESS, store.get(), [&](Event& event) {
        restored = mapped(static_cast<PurchaseEvent&>(event).purchases, &DGPurchase::digitalGoodID);
    });
    EXPECT_THROW(store->getPurchases(false), Error);
    store->getPurchases(true);
    appStore->sell("gold", "receipt");
    appStore->sell("pack", "(null)");
    // Restored sales are gathered until this event and given out together. The missing receipt of
    // pack causes no refresh here, and no transaction is finished.
    appStore->dispatchEvent("transactionsRestored");
    EXPECT_THAT(restored, ElementsAre("gold", "pack"));
    EXPECT_THAT(appStore->calls, IsEmpty());
    DGPurchase purchase;
    // Milliseconds, read as UTC: 32,701 seconds of the day have passed, which are 9 hours, 5
    // minutes and 1 second, each written with two digits.
    purchase.date = 1'425'719'101'000;
    EXPECT_EQ(purchase.dateToVorskString(), "2015-03-07 09:05:01");
}

/*
 * Checks how reports to the statistics hub become calls of two services, one reached through a
 * native extension and one through web analytics. The doubles write each call down as a line of
 * text, so tests compare whole lines. The fixture registers the doubles first; then start(), or
 * the test itself, creates the listener, and the test reports through the hub and reads what
 * arrived. The listener keeps state between reports, such as the open progression, so their order
 * matters.
 */
#include "game/rules/analytics/GameAnalyticsV2.h"

#include "engine/utils/KXGETutorialManager.h"
#include "game/rules/analytics/GoogleAnalitycs.h"
#include "platform/runtime/Device.h"
#include "tests/game/RulesTest.h"

using ::testing::AllOf;
using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::Not;
using ::testing::StartsWith;

namespace {

/// The phone's side: writes down what it is told.
struct GameAnalytics : runtime::Extension {
    std::vector<std::string> calls;

    // Flattens a call to its name and arguments with spaces between them; a list argument becomes
    // JSON. The caller gets an empty value back.
    Value callList(const std::string& name, const List& arguments) override {
        std::string call = name;
        for (const Value& argument : arguments)
            call += " " + (argument.isList() ? writeJson(argument) : fromValue<std::string>(argument));
        calls.push_back(call);
        return {};
    }
};

// Answers inside readProperties() itself, so a test needn't wait for the device. The three values
// reappear in the install event as "samsung_GTI9300_4.3", without the space in the model.
struct Phone : runtime::DeviceInformation {
    void readProperties() override {
        dispatchEvent("deviceInformation", false,
                      json("{'brand': 'samsung', 'model': 'GT I9300', 'systemVersion': '4.3'}"));
    }
};

struct Web : runtime::WebAnalytics {
    std::vector<std::string> hits;

    bool isSupported() const override { return true; }
    void createTracker(const std::string& id) override { hits.push_back("tracker " + id); }
    // An empty label leaves a gap, as in "rate_app, displayed, , 0", and extras follow as
    // name=value.
    void sendEvent(const std::string& category, const std::string& action, const std::string& label,
                   std::int32_t value, const Table& extras) override {
        hits.push_back(join({category, action, label, std::to_string(value)}, ", "));
        for (const auto& [name, extra] : extras)
            hits.back() += ", " + name + "=" + toText(extra);
    }
    void sendScreenView(const std::string& name, const Table&) override { hits.push_back("screen " + name); }
    // A sale arrives in two parts, the transaction with its revenue and the item with its price;
    // the leading word keeps them apart in the list.
    void sendTransaction(const std::string& id, const std::string& shop, double revenue) override {
        hits.push_back(join({"transaction", id, shop, toText(revenue)}, " "));
    }
    void sendItem(const std::string& id, const std::string& name, const std::string& sku,
                  double price) override {
        hits.push_back(join({"item", id, name, sku, toText(price)}, " "));
    }
    void sendException(const std::string& text, bool) override { hits.push_back("exception " + text); }
};

// Holds the doubles and the data whose values come back in the expected lines: the price of 19.99,
// for example, is 1999 in the business event and stays 19.99 on the web.
struct AnalyticsTest : RulesTest {
    std::shared_ptr<GameAnalytics> service = make<GameAnalytics>();
    std::shared_ptr<Web> web = make<Web>();
    std::shared_ptr<GameRecord> battle = make<GameRecord>();
    KXGEInAppTemplatePtr product = make<KXGEInAppTemplate>();

    AnalyticsTest() {
        // Hands out the same recorder however often the extension is asked for. The lambda
        // captures this, so it must not outlive the fixture.
        runtime::Extension::provide(GameAnalyticsRelay::CONTEXT_ID, [this] { return service; });
        runtime::replaceService<runtime::DeviceInformation>(make<Phone>());
        runtime::replaceService<runtime::WebAnalytics>(web);
        replaceModel<KXGETutorialManager>();
        battle->idActSelected = "vey-1";
        battle->idChapterSelected = "vey-1-1";
        battle->idCampaignSelected = "vey";
        battle->userHeroes = {data().ships.front()};
        global->setExtraParam("mission_type", 1);
        product->id = "gems_pack3";
        product->name = "Gems";
        product->sku = "sku3";
        product->coinType = "premium";
        product->amount = 40;
        product->priceAprox = 19.99;
        product->signature = "signed";
        product->receipt = "receipt";
    }
    // Without this the provider would point to a destroyed fixture, and the platform chosen by
    // start() would carry over into later tests.
    ~AnalyticsTest() override {
        runtime::Extension::provide(GameAnalyticsRelay::CONTEXT_ID, {});
        KXGEPlatformUtils::setPlatform(KXGEPlatformUtils::DESKTOP_ID);
    }
    // The platform has to be set before the listener is made, because it decides whether the
    // service is configured at all: on the desktop no call arrives.
    void start(const char* platform, const char* manufacturer) {
        KXGEPlatformUtils::setPlatform(platform);
        runtime::Device::current().manufacturer = manufacturer;
        make<GameAnalyticsV2>(json("{'gameKey': 'game', 'secretKey': 'secret'}"));
    }
    /// What the service is told of a report.
    std::vector<std::string> told(const std::function<void()>& report) {
        // Earlier calls are dropped first, so the result holds just those of this report. The
        // exchange leaves the list empty for the next one.
        service->calls.clear();
        report();
        return std::exchange(service->calls, {});
    }
};

// These are plain character pointers, which can't be added to a literal, so the other half of each
// sum is wrapped in std::string. The space at the end divides the name from the first argument.
constexpr auto RESOURCE = "addResourceEventWithFlowType ";
constexpr auto DESIGN = "addDesignEventWithEventId ";
constexpr auto PROGRESSION = "addProgressionEventWithProgressionStatus ";

}

TEST_F(AnalyticsTest, TheServiceIsConfiguredOnceBeforeItHearsAnything) {
    start(KXGEPlatformUtils::ANDROID_ID, "Android Linux");
    // Has to stop the test on failure, because front() and back() are undefined on an empty
    // vector.
    ASSERT_THAT(service->calls, Not(IsEmpty()));
    EXPECT_EQ(service->calls.front(), "initialize");
    // The keys come last: the build and the other settings have to be configured by then.
    EXPECT_EQ(service->calls.back(), "initializeWithGameKey game secret");
    EXPECT_THAT(service->calls, Contains("configureBuild 1.3.2"));
    // A second listener finds the service configured and adds no calls of its own.
    EXPECT_THAT(told([&] { start(KXGEPlatformUtils::ANDROID_ID, "Android Linux"); }), IsEmpty());

    // The install event belongs to start number 1; start number 2 must not repeat it.
    EXPECT_THAT(told([&] { stats->startApp(1); }),
                Contains(DESIGN + std::string("Install:samsung_GTI9300_4.3 1")));
    EXPECT_THAT(told([&] { stats->startApp(2); }), Not(Contains(HasSubstr("Install"))));
}

TEST_F(AnalyticsTest, ADesktopHasNoService) {
    start(KXGEPlatformUtils::DESKTOP_ID, "Linux");
    stats->startApp(1);
    stats->registerPurchaseComplete(product);
    EXPECT_THAT(service->calls, IsEmpty());
}

TEST_F(AnalyticsTest, EveryReportBecomesItsEvents) {
    start(KXGEPlatformUtils::ANDROID_ID, "Android Linux");
    const auto pack = templatesModel->getPackById("recruits-basic");
    const auto reward = make<KXGERewardsVO>();
    // The same 5 coins are told apart by the beginning of the source: "Win" becomes Farm_3 with
    // the 3 taken from here, "daily_1" becomes a daily reward, and "event_versus" gives no call.
    reward->info.numCompleted = 3;
    // The cases run in order on one listener, and an empty list means that the report must produce
    // no call. Spending 40 on the pack gives a sink under the pack's id and marks the player as a
    // spender. A completed purchase makes three calls: the design event, the 40 units as a source,
    // and the business event with the price in cents.
    const std::pair<std::function<void()>, std::vector<std::string>> CASES[] = {
        {[&] { stats->startTutorial("t", 1); }, {DESIGN + std::string("Tutorial:t:1Start 0")}},
        {[&] { stats->changeSettings("notifications", false); },
         {DESIGN + std::string("Settings:Notifications:false 1")}},
        {[&] { stats->rateAppEvent("canceled"); }, {DESIGN + std::string("rate_app:canceled 0")}},
        {[&] { stats->storyEnd("vey-1-1", "vey-1-1-0", true, 2.5); },
         {DESIGN + std::string("Story:vey-1-1-0:End:Skip:vey-1-1 2.5")}},
        {[&] { stats->useHardCoin(40, "BuyPack", pack->id, pack); },
         {RESOURCE + std::string("GAResourceFlowTypeSink secondCurrency 40 Pack recruits-basic"),
          "setCustomDimension01 Spender"}},
        {[&] { stats->receiveSoftCoin(5, "Win:x", reward); },
         {RESOURCE + std::string("GAResourceFlowTypeSource mainCurrency 5 Game Farm_3")}},
        {[&] { stats->receiveSoftCoin(5, "event_versus:x", reward); }, {}},
        {[&] { stats->receiveSoftCoin(5, "daily_1:x", reward); },
         {RESOURCE + std::string("GAResourceFlowTypeSource mainCurrency 5 Reward Daily_VEY")}},
        {[&] { stats->sellHero("talonwing-1"); },
         {RESOURCE + std::string("GAResourceFlowTypeSink Ship 1 Sell talonwing-1")}},
        {[&] { stats->useItem("item_heal_ship", 2, "RecoverEnergy", data().ships.front()); },
         {RESOURCE + std::string("GAResourceFlowTypeSink healShip 1 Use solvanteer-1")}},
        {[&] { stats->screenShown("versus", json("{'versus_id': 'e1'}")); },
         {DESIGN + std::string("Navigation:Versus:e1 0"),
          PROGRESSION + std::string("GAProgressionStatusStart Menu Completed_00001 Events_00000")}},
        {[&] { stats->screenShown("MAIN_MENU", {}); }, {}}, // where the player is already
        {[&] { stats->registerPurchaseCanceled(product); },
         {DESIGN + std::string("IAP:shop:gems_pack3:cancel 0")}},
        {[&] { stats->registerPurchaseComplete(product); },
         {DESIGN + std::string("IAP:shop:gems_pack3:ok 0"),
          RESOURCE + std::string("GAResourceFlowTypeSource secondCurrency 40 Purchase gems_pack3"),
          "addBusinessEventWithCurrency USD 1999 secondCurrency sku3 shop receipt google_play signed"}},
        {[&] { stats->registerError("e", "broken"); },
         {"addErrorEventWithSeverity GAErrorSeverityError broken"}},
    };
    for (const auto& [report, events] : CASES)
        EXPECT_EQ(told(report), events);
}

TEST_F(AnalyticsTest, BattlesTellHowTheyWentAndWhoFought) {
    start(KXGEPlatformUtils::IOS_ID, "iOS");
    const auto ship = data().ships.front();
    // Half of the health shows up as the 50 in the Win_puzzle line.
    ship->setCurrentHP(ship->maxHP() / 2);
    // Menu and battle take turns as the open progression: starting a battle completes Menu first,
    // and ending it starts Menu again. ElementsAre fixes this order as well as the calls.
    EXPECT_THAT(
        told([&] { stats->startGame(battle); }),
        ElementsAre(StartsWith(PROGRESSION + std::string("GAProgressionStatusComplete Menu")),
                    StartsWith(PROGRESSION + std::string("GAProgressionStatusStart vey-1-1_Starship")),
                    DESIGN + std::string("Start_puzzle:starship:1 0")));
    battle->hasWon = true;
    // The 7 turns become the value of the completed progression, and the 60 seconds below that of
    // the Win_puzzle event.
    battle->turnUserCounter = 7;
    battle->secondsPlayed = 60;
    EXPECT_THAT(told([&] { stats->endGame(battle); }),
                ElementsAre(AllOf(StartsWith(DESIGN + std::string("Win_puzzle:1:solvanteer-1_")),
                                  HasSubstr("_50_0 60")),
                            PROGRESSION + std::string("GAProgressionStatusComplete vey-1-1_Starship "
                                                      "Completed_00000 Events_00000 7"),
                            StartsWith(PROGRESSION + std::string("GAProgressionStatusStart Menu"))));
    // With forced set the battle counts as left, and Exit_puzzle takes the place of Win_puzzle.
    battle->hasWon = false;
    battle->forced = true;
    EXPECT_THAT(told([&] { stats->endGame(battle); }), Contains(HasSubstr("Exit_puzzle:1:")));
}

TEST_F(AnalyticsTest, WebAnalyticsMirrorsTheReports) {
    // Creating the listener opens the tracker and sends the first screen; the exchange sets both
    // aside before the reports begin.
    make<GoogleAnalitycs>("UA-1");
    EXPECT_EQ(std::exchange(web->hits, {}),
              (std::vector<std::string>{"tracker UA-1", "screen SessionStart"}));
    // Spending puts the 40 into the value, while earning puts it into the label and leaves the
    // value at 0. The canceled purchase gives no hit and the completed one gives two, so ten
    // reports still make ten hits.
    stats->useHardCoin(40, "BuyPack", "recruits-basic");
    stats->receiveHardCoin(40, "Win:x");
    stats->changeSettings("sound", true);
    stats->endTutorial("t", 2, 9);
    stats->rateAppEvent("displayed");
    stats->startPause();
    stats->startGame(battle);
    stats->registerPurchaseCanceled(product);
    stats->registerPurchaseComplete(product);
    stats->registerError("e", "broken");
    EXPECT_THAT(web->hits,
                ElementsAre("gemas_spend, BuyPack, recruits-basic, 40", "gemas_entry, Win:x, 40, 0",
                            "options, sound, true, 0", "tutorial_end, t, 2, 9, elapsedTime=9",
                            "rate_app, displayed, , 0", "game, enter_pause, , 0",
                            "game_start, vey-1, vey-1-1, 0, gameType=starship, campaign=vey",
                            "transaction gems_pack3 App Store 19.99", "item gems_pack3 Gems sku3 19.99",
                            "exception broken"));

    // The new hub leaves the first listener behind, which would otherwise report start_app as
    // well. Neither a tracker line nor SessionStart may appear again, although a second listener
    // is created.
    const auto hub = replaceModel<StatsManager>();
    web->hits.clear();
    make<GoogleAnalitycs>("UA-1");
    hub->startApp(1);
    EXPECT_THAT(web->hits, ElementsAre("general, start_app, , 0"))
        << "a Retry goes on with the first tracker";
}

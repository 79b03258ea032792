/*
 * Checks that the attribution service hears of its start, an install, the end of the tutorial and
 * a completed purchase on Android, and of nothing on the desktop. The service and a fresh hub are
 * in place before AdjustAnalitycs is made, so each round records only its own calls.
 */
#include "game/rules/analytics/AdjustAnalitycs.h"

#include "tests/game/SaveGameDoubles.h"

namespace {

struct Attribution : runtime::Attribution {
    std::string calls;
    void start(const std::string& app, const std::string& environment, const std::string& level) override {
        calls += join({app, environment, level}, " ") + "; ";
    }
    void trackEvent(const std::string& token) override { calls += token + "; "; }
};

}

TEST_F(SaveGameTest, AttributionHearsOfPlayersWhoStayAndBuy) {
    // The product "gems_pack3" matches "pack3", which leads to tier20 and its token "bought". The
    // beginning and the cancellation of a purchase leave no call.
    const Value config = json("{'android': {'appKey': 'app', 'startGame': 'installed', 'tier20': 'bought',"
                              " 'finishTutorial': 'taught', 'tier60': 'bought much'},"
                              " 'tiers': {'tier20': 'pack3', 'tier60': 'pack5'}}");
    const auto product = make<KXGEInAppTemplate>();
    product->id = "gems_pack3";
    const std::pair<const char*, std::string> CASES[] = {
        {KXGEPlatformUtils::ANDROID_ID, "app production error; installed; taught; bought; "},
        {KXGEPlatformUtils::DESKTOP_ID, ""},
    };
    for (const auto& [platform, calls] : CASES) {
        KXGEPlatformUtils::setPlatform(platform);
        const auto service = make<Attribution>();
        runtime::replaceService<runtime::Attribution>(service);
        const auto hub = replaceModel<StatsManager>();
        make<AdjustAnalitycs>(config);
        hub->registerInstall(nullptr);
        hub->dispatchEvent(StatsEvent::TUTORIAL_END);
        hub->registerPurchaseInit(product);
        hub->registerPurchaseComplete(product);
        hub->registerPurchaseCanceled(product);
        EXPECT_EQ(service->calls, calls);
    }
}

/*
 * Buys coins in the running game while a scripted store plays the platform's part, and checks that
 * popup and balance fit each manner of answer. The order is back end, scripted store, then the
 * game, opened at the store screen; all of it advances only through run(), in steps of 50
 * milliseconds.
 */
#include "development/ScreenOpener.h"
#include "development/ScriptedStore.h"
#include "engine/gui/KXGEPopupManager.h"
#include "game/base/ScreenManager.h"
#include "game/main/Main.h"
#include "game/rules/lookups.h"
#include "game/screens/stores/StoreGroupItemRenderer.h"
#include "localbackend/LocalBackend.h"
#include "tests/game/gui/shown.h"

#include <gtest/gtest.h>

namespace {

void run(runtime::Application& application, double seconds) {
    for (double time = 0; time < seconds; time += 0.05)
        application.step(50);
}

// Gives "none" without a popup, else the text of the first label found in it, which the cases take
// for the title.
std::string titleOfPopup() {
    const auto popup = KXGEPopupManager::get().currentPopup();
    return popup ? findShown<controls::Label>(popup)->text() : "none";
}

}

/// The player buys the cheapest coins.
struct StoreTest : testing::TestWithParam<std::tuple<const char*, const char*, int>> {};

TEST_P(StoreTest, EveryAnswerOfThePlatformsStoreEndsThePurchase) {
    const auto& [manner, popup, bought] = GetParam();
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    const LocalBackend backend(*application, "begun");
    development::ScriptedStore::install(manner);
    const auto game =
        make<Main>([] { return make<development::ScreenOpener>("store", Table(), Callback<>()); });
    run(*application, 10);
    useTexts();
    const int coins = saveGame().premiumCoins;
    const auto product =
        findShown<StoreGroupItemRenderer>(getModel<ScreenManager>()->currentScreen()->view());
    ASSERT_TRUE(product);
    // The second tap comes before any step, while the first purchase is open. With "sells" the
    // balance must grow by 50, not by 100.
    for (int taps = 0; taps < 2; ++taps)
        product->dispatchEvent(StoreGroupItemRenderer::BUY_ITEM, true, product->data());
    // Long enough for the silent store too, where the purchase has to end without an answer.
    run(*application, 130);
    EXPECT_EQ(titleOfPopup(), popup);
    EXPECT_EQ(saveGame().premiumCoins, coins + bought);
    game->dispose();
}

INSTANTIATE_TEST_SUITE_P(Manners, StoreTest,
                         testing::Values(std::tuple{"sells", "none", 50}, std::tuple{"cancels", "none", 0},
                                         std::tuple{"refuses", "Attention", 0},
                                         std::tuple{"silent", "Attention", 0}));

/*
 * Sets a stock of kits and the time of their last growth, moves the test's clock and checks what
 * the rules then ask of the back end. Requests stay in backEnd->requests until a test fails or
 * accepts them, so the state between question and answer can be checked too. The callback done
 * appends to outcome, which is why one text can show several calls.
 */
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;

struct KitRulesTest : RulesTest {
    static constexpr double MINUTE = 60'000;

    void hold(int healKits) {
        document["items"].table()->set("item_heal_hero", healKits);
        document["items"].table()->set("item_heal_ship", 5);
        logIn();
    }
};

TEST_F(KitRulesTest, KitsGrowBackOneByOne) {
    hold(2);
    data().lastDrinksUpdateTimestamp = 1000;
    // One kit is due per 30 minutes: 89 minutes give 2, and the 90th, reached further down, gives
    // 3.
    clock->time = 1000 + 89 * MINUTE;
    rules->updateDrinksAmount(done, failed);
    const auto first = backEnd->requests.back();
    EXPECT_EQ(first.params["amount"], Value(2));
    rules->updateDrinksAmount({}, {});
    EXPECT_EQ(backEnd->requests.size(), 1) << "the same kits aren't asked for twice";
    first.fail();
    EXPECT_EQ(outcome, "serviceError");

    outcome.clear();
    backEnd->requests.clear();
    clock->time += MINUTE;
    rules->updateDrinksAmount(done, failed);
    EXPECT_EQ(backEnd->requests.back().params["amount"], Value(3)) << "what failed is still due";
    EXPECT_EQ(backEnd->requests.back().params["since"], first.params["since"]) << "and comes once";
    EXPECT_THAT(accept(), ElementsAre("refillItem"));
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(data().lastDrinksUpdateTimestamp, clock->time);
}

TEST_F(KitRulesTest, AClockThatWasAheadStopsNothing) {
    hold(2);
    // These times lie far ahead of the later clock. Unless the new start pulls them back to its
    // own time, no kit would be due for thousands of days.
    data().lastDrinksUpdateTimestamp = data().lastRepairUpdateTimestamp = data().lastHealthUpdateTimestamp =
        3000 * DAY;
    savegames->updateSavegame({}, {}, false);
    clock->time = DAY;
    startAgain();
    clock->time += 30 * MINUTE;
    rules->updateDrinksAmount(done, failed);
    EXPECT_EQ(backEnd->requests.back().params["amount"], Value(1));
    EXPECT_EQ(data().lastHealthUpdateTimestamp, DAY);
}

TEST_F(KitRulesTest, NothingGrowsWithoutAClockOrBeyondTheLimit) {
    clock->time = DAY;
    // A time of 0 means that the clock stands. With 5 or 9 kits it runs, and a day would be worth
    // 47 of them, so there it is the stock that stops the growth.
    for (const auto& [held, since] : {std::pair(0, 0.0), {5, 1000.0}, {9, 1000.0}}) {
        hold(held);
        data().lastDrinksUpdateTimestamp = since;
        rules->updateDrinksAmount(done, failed);
        EXPECT_THAT(backEnd->requests, IsEmpty());
    }
    EXPECT_EQ(outcome, "donedonedone");
}

TEST_F(KitRulesTest, EachOfTheWoundedTakesAKit) {
    dovan().setCurrentHP(1);
    rules->recoverHeroesHealth({"dovan-1", "grathok-1"}, done, failed);
    EXPECT_EQ(backEnd->requests.back().params["amount"], Value(2));
}

TEST_F(KitRulesTest, AUseHealsAndStartsTheClockOnlyWhenItStood) {
    struct Case {
        int held;
        double before, after;
    };
    clock->time = 5000;
    // From 5 kits a use leaves 4, so growing starts now. With 4, a running clock keeps its time
    // and a standing one starts. From 9 a use leaves 8, still enough, and the clock is stopped.
    for (const auto& [held, before, after] :
         {Case{5, 1000, 5000}, {4, 1000, 1000}, {4, 0, 5000}, {9, 1000, 0}}) {
        hold(held);
        data().lastDrinksUpdateTimestamp = before;
        ASSERT_TRUE(rules->canRecoverHeroesOrShipsHealth({"dovan-1", "grathok-1"}));
        rules->recoverHeroesHealth({"dovan-1", "grathok-1"}, done, failed);
        EXPECT_EQ(backEnd->requests.back().params["amount"], Value(1)) << "only one is wounded";
        document["items"].table()->set("item_heal_hero", held - 1);
        EXPECT_THAT(accept(), ElementsAre("consumeItem", "save"));
        EXPECT_TRUE(GameManager::isAllHeroesHeal(data().heroes));
        EXPECT_EQ(data().lastDrinksUpdateTimestamp, after) << held;
    }
}

/*
 * Checks how pending rewards become the rows of a list, which of them are left to collect, and how
 * collecting recovers when the back end fails. The free helpers build rewards and event tiers by
 * hand, so the RewardsGameTest cases call RewardsGameModel directly and need no screen. The
 * CollectTest cases drive a real screen or popup instead: they put rewards in the document, log
 * in, dispatch the event of the button and then fail or answer the recorded requests.
 */
#include "engine/utils/KXGESoundManager.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/popups/rewards/PopupDailyReward.h"
#include "game/screens/crew/CrewController.h"
#include "game/screens/rewards/RewardsGameController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

namespace {

KXGERewardsVOPtr reward(const std::string& id, const std::vector<KXGERewardItemVOPtr>& elements) {
    const auto reward = make<KXGERewardsVO>();
    reward->id = id;
    for (const auto& element : elements)
        reward->addReward(element);
    return reward;
}

KXGERewardItemVOPtr element(const std::string& type, const std::string& key, int amount) {
    const auto element = make<KXGERewardItemVO>();
    element->type = type;
    element->key = key;
    element->numElems = amount;
    return element;
}

// Neighbouring tiers share a bound: the end of one, 20 or 60 below, is the start of the next. The
// end is also the key under which the event progress marks a tier as reached.
KXGEEventPointsRewardsTemplatePtr tier(double initPoints, double endPoints, const std::string& currency,
                                       int amount) {
    const auto prize = make<KXGERewardItemTemplate>();
    prize->itemType = KXGERewardItemTemplate::COIN_TYPE;
    prize->itemValue = currency;
    prize->amount = amount;
    const auto tier = make<KXGEEventPointsRewardsTemplate>();
    tier->initPoints = initPoints;
    tier->endPoints = endPoints;
    tier->elems = {prize};
    return tier;
}

}

struct RewardsGameTest : RulesTest {
    std::shared_ptr<RewardsGameModel> model = make<RewardsGameModel>();
};

TEST_F(RewardsGameTest, EachKindOfRewardHasItsRow) {
    model->rewards = {
        reward("win", {element("coins", "coins", 50), element("coins", "premium", 2),
                       element("heroes", "tessik-1", 1), element("heroes", "talonwing-1", 1),
                       element("items", "cannon-light", 2), element("packets", "packet-vey-normal", 1)})};
    const auto rows = model->rows();
    using Row = RewardRowData;
    // Rows keep the order of the elements. The type alone does not decide the kind of row: "coins"
    // gives quarzine or coin depending on the key, and "heroes" gives a character for tessik-1 but
    // a starship for talonwing-1.
    EXPECT_EQ(mapped(rows, &Row::itemType),
              (std::vector{Row::TYPE_QUARZINE, Row::TYPE_COIN, Row::TYPE_CHARACTER, Row::TYPE_STARSHIP,
                           Row::TYPE_ITEMS, Row::TYPE_PACKET}));
    EXPECT_EQ(rows[0]->title, "Quarzine");
    EXPECT_EQ(rows[0]->itemIconTextureName, "icon_quarzine_small");
    EXPECT_EQ(rows[2]->title, templatesModel->getHeroTemplateByID("tessik-1")->name);
    EXPECT_EQ(rows[2]->heroTier, templatesModel->getHeroTemplateByID("tessik-1")->tier->tier);
    EXPECT_EQ(rows[5]->itemTextureName, "icon_pack_red");
}

TEST_F(RewardsGameTest, TiersFollowTheirPointsAndTheNextOneComesLast) {
    model->eventPVP = make<EventPVPTemplate>();
    model->eventPVP->name = "Brawl";
    model->eventPVP->pointsRewards = {tier(0, 20, "coins", 150), tier(20, 60, "premium", 5),
                                      tier(60, 150, "coins", 900)};
    model->eventProgress = make<KXGEEventProgressVO>();
    model->eventProgress->rankingPoints = 64;
    model->eventProgress->rewards = {{"20", true}, {"60", true}};
    model->rewards = {reward("second", {element("coins", "coins", 7), element("coins", "premium", 5)}),
                      reward("first", {element("coins", "coins", 150)}),
                      reward("of another event", {element("coins", "premium", 5)})};
    model->rewards.back()->info.stageKey = "race";

    const auto rows = model->rows();
    // The reached tiers come first in order of points, although the reward "second" stands before
    // "first": 150 for 0 to 20, then 5 for 20 to 60. Next comes what no tier of this event
    // accounts for, the 7 coins and the 5 of the reward with stageKey "race", and at the end the
    // open tier with 900.
    EXPECT_EQ(mapped(rows, &RewardRowData::quantity), (std::vector{150, 5, 7, 5, 900}));
    EXPECT_EQ(rows[0]->title + ": " + rows[0]->subtitle, "Brawl: Quarzine");
    EXPECT_FALSE(rows[1]->isNextTier());
    EXPECT_FALSE(rows[2]->isFromEvent) << "no tier gives this";
    EXPECT_FALSE(rows[3]->isFromEvent);
    EXPECT_TRUE(rows[4]->isNextTier());
    // The number is the end of the tier from 60 to 150, not the 86 points still missing from 64.
    EXPECT_EQ(rows[4]->nextReward, 150);

    // With 150 marked as well the row of 900 goes: no pending reward holds that amount, and there
    // is no next tier left to announce.
    model->eventProgress->rewards.set("150", true);
    EXPECT_EQ(model->rows().size(), 4u) << "every tier is reached";
}

TEST_F(RewardsGameTest, ASecondTryOnlyAsksForWhatIsStillPending) {
    model->rewards = {reward("collected", {}), reward("left", {})};
    // The model still holds both rewards while the savegame lists just the second, as after a
    // first try that was partly carried out.
    savegames->currentSaveGame->rewards = {model->rewards[1]};
    EXPECT_EQ(model->pendingIds(*savegames->currentSaveGame), std::vector<std::string>{"left"});
}

struct CollectTest : UnitScreensTest {
    void collect() { screen->view()->dispatchEvent(RewardsGameView::EVENTS_COLLECT_REWARDS); }
    static std::string nextScreen() { return getModel<ScreenManager>()->currentScreenId(); }
};

TEST_F(CollectTest, WhatTheBackEndRefusedCanBeCollectedAgain) {
    KXGEModelContainer::instance().setModel(KXGESoundManager::KEY, make<KXGESoundManager>());
    getModel<ScreenManager>()->addScreen<CrewController>("scenes"); // stands in for the story
    document.table()->set(
        "rewards",
        json("[{'_id': 'r1', 'type': 'campaign', 'elems': {'coins': [{'key': 'coins', 'numElems': 150}]}}]"));
    logIn();
    show<RewardsGameController>();
    collect();
    ASSERT_EQ(backEnd->requests.size(), 1u);
    backEnd->requests.front().fail();
    backEnd->requests.clear();
    run(1);
    EXPECT_THAT(shownTexts(KXGEPopupManager::get().currentPopup()), testing::Contains("Attention"));
    acceptPopup();

    document.table()->set("rewards", Value::newList());
    collect();
    EXPECT_THAT(answerAll(), testing::Contains("consumeRewards"));
    EXPECT_EQ(nextScreen(), "scenes");
}

TEST_F(CollectTest, TheDaysRewardCanBeCollectedAgainAfterALostAnswer) {
    document.table()->set("rewards", json("[{'_id': 'r1', 'type': 'dailyReward', 'info': {'rewardDay': 1},"
                                          "  'elems': {'coins': [{'key': 'coins', 'numElems': 150}]}}]"));
    logIn();
    const auto popup = make<PopupDailyReward>();
    KXGEPopupManager::get().addPopUp(popup);
    run(1);
    for (int attempt = 0; attempt < 2; ++attempt) {
        // In the second round this shows that the failed answer has unlocked the popup. No time
        // runs in between, so the unlocking has to happen while the failure is handled.
        EXPECT_TRUE(popup->touchable());
        findShown<ScaleButton>(popup)->dispatchEvent("triggered");
        EXPECT_FALSE(popup->touchable()) << "while the back end is asked";
        // Requests are not cleared between the rounds, so the latest one is the last in the list.
        backEnd->requests.back().fail();
    }
}

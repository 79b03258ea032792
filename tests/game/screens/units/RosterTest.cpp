/*
 * Follows pending cards through the crew and stardock screens: recruiting, buying a slot for them,
 * evolving an owned hero, selling and expiry. cardOf() puts cards in the player's data and the
 * view's events are dispatched as a tap would do, after which a test accepts popups or answers
 * requests. Several cases change the data between a question and its answer, and check that the
 * outcome follows the state at that later moment.
 */
#include "game/base/detail/BaseDetailController.h"
#include "game/gui/buttons/SellAllButton.h"
#include "game/screens/crew/CrewController.h"
#include "game/screens/stardock/StardockController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

using testing::Contains, testing::IsEmpty;

namespace {

struct RosterTest : UnitScreensTest {
    // The card is stamped with 1000, the fixed time of the test clock, so it is fresh. A card
    // whose id is already pending is not added again, which lets a test ask for the same card in
    // every round of a loop.
    std::string cardOf(const std::string& templateId) {
        const auto card = make<KXGEPendingHeroVO>(templatesModel->getHeroTemplateByID(templateId), 1000);
        if (!data().getPendingHero(card->id())) data().pendingHeroes.push_back(card);
        return card->id();
    }
    void add(const std::string& cardId) {
        screen->view()->dispatchEvent(RosterView::EVENT_ADD_PENDING, false, cardId);
    }
};

}

TEST_F(RosterTest, AHeroWithoutASlotGetsOneWithASinglePurchase) {
    savegames->saveGame()->slots = 2;
    document["items"].table()->set("hero-slot", 3); // what the purchase brings
    show<CrewController>();
    add(cardOf("tessik-1"));
    EXPECT_THAT(backEnd->requests, IsEmpty()) << "the player is asked first";
    acceptPopup();
    // Two rounds of answers: the first is for the purchase, and the recruiting that follows it is
    // a request of its own.
    answerAll();
    answerAll();
    EXPECT_TRUE(data().getHero("tessik-1"));
    EXPECT_THAT(data().pendingHeroes, IsEmpty());
}

TEST_F(RosterTest, NoSlotIsOfferedAnyMoreForACardThatHasExpired) {
    savegames->saveGame()->slots = 2;
    show<CrewController>();
    add(cardOf("tessik-1"));
    run(1);
    ASSERT_TRUE(KXGEPopupManager::get().currentPopup());
    data().pendingHeroes.clear();
    // The list was emptied directly in the data; this update announces it to the open popup.
    savegames->updateSavegame({}, {}, false);
    run(1);
    EXPECT_FALSE(KXGEPopupManager::get().currentPopup());
}

TEST_F(RosterTest, NoSlotIsBoughtOnceItsCardNeedsNone) {
    // What happens while the connection is lost: the card goes, a third slot becomes free, or
    // nothing changes. Just the last still needs the purchase.
    const std::function<void()> CHANGES[] = {[this] { data().pendingHeroes.clear(); },
                                             [this] { savegames->saveGame()->slots = 3; }, [] {}};
    for (const auto& change : CHANGES) {
        savegames->saveGame()->slots = 2;
        show<CrewController>();
        backEnd->requests.clear();
        add(cardOf("tessik-1"));
        run(1);
        retry([this] { acceptPopup(); }, change);
        // Works because the loop variable is a reference: its address tells which entry of the
        // array this is, and the difference is the index printed on failure.
        EXPECT_EQ(backEnd->requests.empty(), &change != &CHANGES[2]) << &change - CHANGES;
        screen->dispose();
    }
}

TEST_F(RosterTest, ASlotIsBoughtAtThePriceThatThePlayerHasSeen) {
    savegames->saveGame()->slots = 5;
    document["items"].table()->set("hero-slot", 6);
    show<CrewController>();
    screen->view()->dispatchEvent(RosterView::EVENT_SHOW_POPUP_BUY_SLOT);
    run(1);
    rules->addSpace(Rosters::heroes(), {}, {}); // was asked for on the screen before
    RulesTest::accept();
    run(1);
    // The question was about a sixth slot. That one has come through the earlier request, so the
    // popup is gone instead of selling a seventh.
    EXPECT_EQ(acceptPopup(), "none") << "the next one has a price of its own";
    EXPECT_THAT(backEnd->requests, IsEmpty());
    screen->view()->dispatchEvent(RosterView::EVENT_SHOW_POPUP_BUY_SLOT);
    run(1);
    acceptPopup();
    EXPECT_THAT(backEnd->requests, testing::SizeIs(1));
}

TEST_F(RosterTest, ACardEvolvesTheOwnedHeroOnceHoweverOftenItIsTapped) {
    const std::string card = cardOf("dovan-1");
    show<CrewController>();
    add(card);
    RulesTest::accept();
    add(card); // while the first is still on its way
    EXPECT_THAT(backEnd->requests, IsEmpty());
    run(4);
    EXPECT_EQ(dovan().numEvolutions(), 2);
    EXPECT_EQ(acceptPopup(), "Upgraded!");
}

TEST_F(RosterTest, AllCardsAreThoseThatTheirOwnerStillHasWhenTheQuestionIsAnswered) {
    const std::string evolving = cardOf("dovan-1");
    cardOf("tessik-1");
    const auto crew = show<CrewController>();
    add(evolving);
    RulesTest::accept();
    crew->view()->dispatchEvent(SellAllButton::EVENT_SELL_ALL);
    run(1);
    EXPECT_EQ(KXGEPopupManager::get().currentPopup() != nullptr, true);
    acceptPopup();
    ASSERT_THAT(backEnd->requests, testing::SizeIs(1));
    EXPECT_EQ(backEnd->requests.back().params["heroesInfo"].size(), 1) << "the other has evolved Dovan";
}

TEST_F(RosterTest, WhatTheScreenBeforeHasSoldIsGone) {
    addComrades();
    const auto crew = make<CrewController>();
    screen = crew;
    // Done by hand instead of show(): initialize() is not called, so the crew stays at the stage
    // where its model is loaded but the screen is not open.
    crew->preinitialize([] {}, {});
    run(1);
    EXPECT_THAT(crew->model()->units, testing::SizeIs(3));
    rules->sellHero("dovan-1", {}, {}); // the answer comes while the crew is being opened
    RulesTest::accept();
    EXPECT_THAT(crew->model()->units, testing::SizeIs(2));
}

TEST_F(RosterTest, ACardThatComesWhileTheCrewIsShownHasItsTime) {
    show<CrewController>();
    cardOf("brannor-1");
    savegames->updateSavegame({}, {}, false);
    run(1);
    EXPECT_THAT(shownTexts(screen->view()), Contains("Brannor"));
    EXPECT_THAT(shownTexts(screen->view()), testing::Not(Contains("Expired")));
}

TEST_F(RosterTest, TheDetailScreensDecisionIsCarriedOutOnce) {
    using Detail = BaseDetailController;
    // The cards of the second and third case are created with the array, so both are already
    // waiting in the first round. There the unknown id gone-1 must not lead to Tessik being
    // recruited instead.
    const struct {
        std::string card;
        int decision;
        const char* hero;
        bool isRecruited;
    } CASES[] = {{"gone-1", Detail::RESULT_ACTION_RECRUIT, "tessik-1", false},
                 {cardOf("tessik-1"), Detail::RESULT_ACTION_RECRUIT, "tessik-1", true},
                 {cardOf("brannor-1"), Detail::RESULT_ACTION_BUY_SLOT, "brannor-1", true}};
    document["items"].table()->set("hero-slot", 4); // what the purchase brings
    for (const auto& [card, decision, hero, isRecruited] : CASES) {
        show<CrewController>({}, {{ScreenControllerMVC::RESULT_ACTION_ID, decision},
                                  {BaseDetailController::RESULT_PENDING_ID, card}});
        answerAll();
        answerAll();
        EXPECT_EQ(data().getHero(hero) != nullptr, isRecruited) << card;
        screen->dispose();
    }
}

TEST_F(RosterTest, WhatHasExpiredIsNeitherPricedNorSold) {
    cardOf("tessik-1");
    RosterModel roster;
    roster.cards = data().pendingHeroes;
    const int price = roster.sellAllPrice();
    // Without this the comparison below would also hold for two prices of 0.
    EXPECT_GT(price, 0);
    roster.cards.push_back(
        make<KXGEPendingHeroVO>(templatesModel->getHeroTemplateByID("tessik-1"), 1000 - 8 * DAY));
    EXPECT_EQ(roster.sellAllPrice(), price);
}

TEST_F(RosterTest, WhatHasExpiredCountsNowhereAndGoesWhenTheCrewOpens) {
    data().pendingHeroes = {
        make<KXGEPendingHeroVO>(templatesModel->getHeroTemplateByID("tessik-1"), 1000 - 8 * DAY)};
    EXPECT_EQ(Rosters::heroes().numWaitingCards(), 0);
    show<CrewController>();
    EXPECT_THAT(data().pendingHeroes, IsEmpty());
}

TEST_F(RosterTest, TheStardockShowsAPageForEachSlotAndTheHintWithoutCards) {
    show<StardockController>();
    EXPECT_THAT(shownTexts(screen->view()), Contains("Recruit new starships here"));
    EXPECT_THAT(shownTexts(screen->view()), Contains("Solvanteer")) << "the first page";
    int buttons = 0;
    forEachShown(screen->view(), [&](const lattice::DisplayObjectPtr& part) {
        // Adds 1 for a button that is touchable and fully opaque, so faded or locked ones do not
        // count.
        if (std::dynamic_pointer_cast<VXButton>(part)) buttons += part->touchable() && part->alpha() == 1;
    });
    EXPECT_EQ(buttons, 3) << "to recruit, for one more slot, and to the next page";
}

/*
 * Exercises the detail pages of heroes and ships: levelling up, evolving, recruiting, selling and
 * taking off a weapon. A test opens the page through the bundle that the navigation provides,
 * triggers events or buttons, then lets the back end answer and compares texts, popups and
 * requests. Several cases hold an answer back or change the player's data behind the screen,
 * because the price, the card that pays or the hero itself may have changed before the player
 * confirms.
 */
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/lists/ItemCompartmentItemRenderer.h"
#include "game/gui/lists/PendingItemCompartmentItemRenderer.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/widgets/SelectorShipCompartments.h"
#include "game/screens/crew/BoxCharacterStats.h"
#include "game/screens/crew/CharacterDetailController.h"
#include "game/screens/crew/CharacterFeatsController.h"
#include "game/screens/crew/CharacterSkillsController.h"
#include "game/screens/crew/CharacterStatsController.h"
#include "game/screens/stardock/StarshipCompartmentController.h"
#include "game/screens/stardock/StarshipDetailController.h"
#include "game/screens/stardock/StarshipFeaturesController.h"
#include "game/screens/stardock/StarshipStatsController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

using testing::Contains, testing::Not;

namespace {

struct UnitDetailTest : UnitScreensTest {
    // The detail screen is a navigator whose pages are screens of their own, so these three are
    // registered before it is shown.
    UnitDetailTest() {
        const auto screens = getModel<KXGEScreenManager>();
        screens->addScreen<CharacterStatsController>(ScreensIds::CHARACTER_STATS);
        screens->addScreen<CharacterSkillsController>(ScreensIds::CHARACTER_SKILLS);
        screens->addScreen<CharacterFeatsController>(ScreensIds::CHARACTER_FEATS);
    }
    // Without a card id the page is for an owned hero; with one, the hero passed in is displayed
    // as a pending card.
    void open(const KXGEHeroVOPtr& hero, const Value& cardId = {}) {
        show<CharacterDetailController>(
            *NavigationManager::characterDetailBundle(hero, 0, cardId)->options.extraParams);
    }
};

}

TEST_F(UnitDetailTest, ALevelUpShowsTheNewPriceAndCountsEveryChangedGem) {
    open(data().getHero("dovan-1"));
    const auto box = findShown<BoxCharacterStats>(screen->view());
    const int price = dovan().pxForNextLevel();
    ASSERT_TRUE(box->healBtn());
    EXPECT_LT(box->healBtn()->childAt(0)->alpha(), 1) << "nobody is wounded";
    box->dispatchEvent("event_level_up", true);
    RulesTest::accept();
    // Short enough that the level-up is still being shown when the second one is triggered below,
    // which must then send nothing.
    run(0.4);
    EXPECT_THAT(shownTexts(box), Contains("2"));
    EXPECT_NE(dovan().pxForNextLevel(), price);
    EXPECT_THAT(shownTexts(box), Contains(toText(dovan().pxForNextLevel())));
    box->dispatchEvent("event_level_up", true);
    EXPECT_THAT(RulesTest::accept(), testing::IsEmpty()) << "one level after the other";
    run(3);
    const int health = dovan().maxHP();
    EXPECT_THAT(shownTexts(box), Contains(toText(health) + "/" + toText(health)));
}

TEST_F(UnitDetailTest, OneTapIsOneEvolutionAtThePriceShown) {
    savegames->saveGame()->premiumCoins = 1000;
    open(data().getHero("dovan-1"));
    // Answers at once but lets no time pass, so the caller decides with run() how far the
    // evolution has been shown when the next tap comes.
    const auto tap = [&] {
        screen->view()->dispatchEvent(BaseDetailView::EVENT_UPGRADE_HERO);
        return RulesTest::accept();
    };
    EXPECT_THAT(tap(), Contains("upgradeHero"));
    run(1);
    EXPECT_THAT(tap(), testing::IsEmpty()) << "the price on the button is gone";
    run(4);
    EXPECT_NE(acceptPopup(), "none");
    savegames->saveGame()->premiumCoins = 1000;
    // Each power is put at its highest level, the number of its effects by level. The next
    // evolution then has no use for points, and the popup seen after the first one must not
    // appear.
    for (const auto& power : dovan().powers)
        power->level = int(power->powerTemplate()->powerEffectsByLevel.size());
    savegames->updateSavegame({}, {}, false);
    EXPECT_THAT(tap(), Contains("upgradeHero"));
    run(4);
    EXPECT_EQ(acceptPopup(), "none") << "there is nothing to spend points on";
}

TEST_F(UnitDetailTest, AnAnswerThatComesAfterTheHeroWasOpenedAgainChangesThePrice) {
    savegames->saveGame()->premiumCoins = 1000;
    // Sent but not answered yet: the answer is released by accept() once the new screen is open.
    rules->upgrateHero("dovan-1", {}, {}); // on the screen that the player has left
    // Worked out anew at each call, so it follows the hero, while the text kept in paid stays the
    // price before the evolution.
    const auto price = [&] { return toText(dovan().upgradingCost()->amount); };
    const auto shownPrices = [&] {
        std::vector<std::string> prices;
        forEachShown(screen->view(), [&](const auto& shown) {
            if (const auto badge = std::dynamic_pointer_cast<Quantity>(shown))
                prices.push_back(findShown<KXGETextField>(badge)->text());
        });
        return prices;
    };
    const std::string paid = price();
    open(data().getHero("dovan-1"));
    EXPECT_THAT(shownPrices(), Contains(paid));
    RulesTest::accept();
    run(1);
    // With equal prices the two checks below would contradict each other, so the test stops here
    // in that case.
    ASSERT_NE(price(), paid);
    EXPECT_THAT(shownPrices(), Contains(price()));
    EXPECT_THAT(shownPrices(), Not(Contains(paid)));

    screen->dispose();
    data().pendingHeroes.push_back(
        make<KXGEPendingHeroVO>(templatesModel->getHeroTemplateByID("dovan-1"), 1000));
    open(data().getHero("dovan-1"));
    EXPECT_THAT(shownPrices(), Not(Contains(price()))) << "the card pays";
}

TEST_F(UnitDetailTest, AnEvolutionThatArrivesWhileItIsOfferedIsNotPaidTwice) {
    savegames->saveGame()->premiumCoins = 1000;
    open(data().getHero("dovan-1"));
    const auto detail = std::static_pointer_cast<NavigatorController>(screen);
    const auto page = std::static_pointer_cast<NavigatorModel>(detail->model())->items.front();
    const auto offer = [&] {
        page->baseView()->showPopupCantLevelUp(false);
        run(1);
        return std::dynamic_pointer_cast<PopupConfirmation>(KXGEPopupManager::get().currentPopup());
    };
    // Kept so that it can still be confirmed after it has been closed.
    const auto overtaken = offer();
    rules->upgrateHero("dovan-1", {}, {}); // was asked for on the screen before
    RulesTest::accept();
    EXPECT_FALSE(KXGEPopupManager::get().currentPopup()) << "the offer goes";
    overtaken->onConfirmCallback(true); // the finger was faster
    EXPECT_TRUE(backEnd->requests.empty());

    // Refusing comes first because the requests are not cleared between the rounds: after the
    // accepted offer the list is no longer empty.
    for (const bool isAccepted : {false, true}) {
        offer()->onConfirmCallback(isAccepted);
        run(1);
        EXPECT_EQ(backEnd->requests.empty(), !isAccepted);
    }
}

TEST_F(UnitDetailTest, WhatACardWouldHavePaidIsNotChargedOnceItIsGone) {
    savegames->saveGame()->premiumCoins = 1000;
    const auto loseCard = [this] { data().pendingHeroes.clear(); }; // the news come later
    const auto upgrade = [this] { screen->view()->dispatchEvent(BaseDetailView::EVENT_UPGRADE_HERO); };
    // In each case the card disappears after the screen was drawn with it and without an update of
    // the savegame, so the page still counts on the card to pay. Confirming must then send no
    // request and bring up the price instead.
    const std::pair<const char*, std::function<void()>> WAYS[] = {
        {"the button still shows no price",
         [&] {
             loseCard();
             upgrade();
         }},
        {"nor does the question",
         [&] {
             const auto detail = std::static_pointer_cast<NavigatorController>(screen);
             const auto page = std::static_pointer_cast<NavigatorModel>(detail->model())->items.front();
             page->baseView()->showPopupCantLevelUp(true);
             run(1);
             loseCard();
             std::static_pointer_cast<PopupConfirmation>(KXGEPopupManager::get().currentPopup())
                 ->onConfirmCallback(true);
         }},
        {"the connection was lost meanwhile", [&] { retry(upgrade, loseCard); }},
    };
    for (const auto& [when, answer] : WAYS) {
        data().pendingHeroes = {
            make<KXGEPendingHeroVO>(templatesModel->getHeroTemplateByID("dovan-1"), 1000)};
        open(data().getHero("dovan-1"));
        const std::string price = toText(dovan().upgradingCost()->amount);
        EXPECT_THAT(shownTexts(screen->view()), Not(Contains(price))) << when;
        answer();
        run(1);
        EXPECT_THAT(backEnd->requests, testing::IsEmpty()) << when;
        EXPECT_THAT(shownTexts(screen->view()), Contains(price)) << when;
        screen->dispose();
    }
}

TEST_F(UnitDetailTest, AHeroWhoWasSoldMeanwhileLeadsBack) {
    struct Detail : CharacterDetailController {
        bool hasLeft = false;
        // Notes the way back instead of taking it, so the test can tell when the page wants to
        // leave.
        void onBackBtn(const TablePtr&) override { hasLeft = true; }
    };
    addComrades();
    for (const bool isStillComingIn : {false, true}) {
        const auto detail = show<Detail>(
            *NavigationManager::characterDetailBundle(data().getHero("dovan-1"), 0)->options.extraParams);
        rules->sellHero("dovan-1", {}, {});
        // A locked view postpones the way back until it is unlocked; otherwise it is taken while
        // the answer is handled.
        if (isStillComingIn) detail->view()->lockScreenView();
        RulesTest::accept();
        EXPECT_EQ(detail->hasLeft, !isStillComingIn);
        detail->view()->unlockScreenView();
        run(1);
        EXPECT_TRUE(detail->hasLeft);
        detail->dispose();
        // The hero has just been sold, so the player logs in again to own Dovan in the second
        // round.
        logIn();
    }
}

TEST_F(UnitDetailTest, AnOwnedHeroIsReadAnewAndACardKeepsWhatItShows) {
    const auto stale = hero("dovan-1"); // from before a save
    dovan().setCurrentLevel(2);
    // Opened without a card id, the page looks up the owned hero and shows level 2, not the level
    // of the object passed in.
    open(stale);
    EXPECT_THAT(shownTexts(findShown<BoxCharacterStats>(screen->view())), Contains("2"));
    screen->dispose();
    // The id is dovan-1 followed by the time 1000. With a card id the object passed in is shown as
    // it is, so the level stays 1 even though the owned hero has 2.
    open(stale, "dovan-11000");
    const auto box = findShown<BoxCharacterStats>(screen->view());
    EXPECT_THAT(shownTexts(box), Contains("1"));
    EXPECT_FALSE(box->healBtn()) << "nobody heals a card";
}

TEST_F(UnitDetailTest, ACardTakesAFreeSlotBeforeOneIsBought) {
    struct Detail : CharacterDetailController {
        int decision = -1;
        void onBackBtn(const TablePtr& decided) override {
            decision = toInteger(decided->get(RESULT_ACTION_ID));
        }
    };
    // Three slots leave one free and two leave none, so the same tap ends in a different decision.
    for (const auto& [slots, decision] : {std::pair(3, BaseDetailController::RESULT_ACTION_RECRUIT),
                                          {2, BaseDetailController::RESULT_ACTION_BUY_SLOT}}) {
        savegames->saveGame()->slots = slots;
        const auto card = NavigationManager::characterDetailBundle(hero("tessik-1"), 0, "tessik-11000");
        const auto detail = show<Detail>(*card->options.extraParams);
        detail->view()->dispatchEvent(BaseDetailView::EVENT_RECRUIT_PENDING_HERO);
        // Does nothing and returns "none" when no popup is open, so the line can serve both
        // rounds.
        acceptPopup();
        EXPECT_EQ(detail->decision, decision) << slots;
        detail->dispose();
    }
}

TEST_F(UnitDetailTest, TheLastHeroOfAStoryIsNotForSale) {
    const auto numButtons = [this] {
        open(data().getHero("dovan-1"));
        int buttons = 0;
        forEachShown(screen->view(), [&](const lattice::DisplayObjectPtr& shown) {
            if (std::dynamic_pointer_cast<VXButton>(shown) && shown->touchable()) ++buttons;
        });
        screen->dispose();
        return buttons;
    };
    // Comparing two counts avoids a fixed number of buttons: a second hero adds exactly one that
    // is touchable, the one for selling.
    const int alone = numButtons();
    data().heroes.push_back(hero("tessik-1"));
    EXPECT_EQ(numButtons(), alone + 1);
}

TEST_F(UnitDetailTest, AHeroIsSoldOnceThePlayerHasAgreed) {
    data().heroes.push_back(hero("tessik-1"));
    open(data().getHero("dovan-1"));
    press("SELL");
    KXGEPopupManager::get().removeCurrentPopUp();
    run(1);
    EXPECT_THAT(backEnd->requests, testing::IsEmpty());
    press("SELL");
    acceptPopup();
    EXPECT_THAT(backEnd->requests, testing::SizeIs(1));
}

TEST_F(UnitDetailTest, ACardIsSoldOnItsOwnPage) {
    open(hero("tessik-1"), "tessik-11000");
    press("SELL");
    acceptPopup();
    answerAll();
    EXPECT_THAT(data().pendingHeroes, testing::IsEmpty());
}

TEST_F(UnitDetailTest, AFittedWeaponIsTakenOffOnceThePlayerHasAgreed) {
    solvanteer().setCurrentLevel(3); // before, it has no compartments
    solvanteer().items.set("cannon-light", make<ItemVO>(templatesModel->getItemById("cannon-light"), 1));
    const auto screens = getModel<KXGEScreenManager>();
    screens->addScreen<StarshipStatsController>(ScreensIds::STARSHIP_STATS);
    screens->addScreen<StarshipFeaturesController>(ScreensIds::STARSHIP_FEATURES);
    screens->addScreen<StarshipCompartmentController>(ScreensIds::STARSHIP_COMPARTMENT);
    show<StarshipDetailController>(
        *NavigationManager::starshipDetailBundle(data().getShip("solvanteer-1"), 2)->options.extraParams);
    findShown<SelectorShipCompartments>(screen->view())->childAt(0)->dispatchEvent("triggered");
    // Two steps of the clock, enough for the weapons that fit to be listed.
    run(0.1);
    EXPECT_TRUE(findShown<PendingItemCompartmentItemRenderer>(screen->view())) << "what can be fitted";
    findShown<ItemCompartmentItemRenderer>(screen->view())
        ->card()
        ->dispatchEvent(ItemView::DELETE_ITEM_EVENT);
    run(1);
    EXPECT_EQ(acceptPopup(), "Remove the weapon?");
    answerAll();
    EXPECT_TRUE(solvanteer().items.empty());
}

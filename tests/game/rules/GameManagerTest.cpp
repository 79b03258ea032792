/*
 * Drives the rules of GameManager against a fake back end and checks what is sent, what is
 * reported and what the player owns afterwards. A rule either refuses at once through failed or
 * queues a request; the test then answers it by hand with succeed() or fail(), or lets accept()
 * answer and return the names of the actions. The callbacks and the event listeners write to the
 * shared outcome, so its text also shows their order. The document plays the save game held by the
 * back end: changes to it reach the game through logIn(), startAgain() or an answer. The later
 * tests lose answers on purpose and count units, which must arrive exactly once.
 */
#include "engine/models/achievements/KXGEAchievementsManager.h"
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

struct GameManagerTest : RulesTest {
    // The player starts with 1000 coins and 10 premium coins, so 1001 and 11 are the smallest
    // prices that are refused. The coin's name decides which balance is compared.
    KXGEPackTemplatePtr pack(int cost, const std::string& coin) const {
        const auto offer = make<KXGEPackTemplate>();
        offer->id = offer->name = "Deluxe recruits";
        offer->cost = cost;
        offer->typeCoin = coin;
        offer->items = {make<KXGEItemPackTemplate>()}; // of an item that the data files lack
        return offer;
    }
    void expire() { clock->time += 7 * DAY; }
    // Lowers the capacity instead of adding heroes: the ones owned at the start already fill two
    // slots.
    void fillSlots() { savegames->saveGame()->slots = 2; }
    // A card's id is its template's id followed by its creation time: "tessik-1" and 1000.
    static constexpr auto TESSIK_CARD = "tessik-11000";
};

TEST_F(GameManagerTest, WhatIsRefusedSendsAndChangesNothing) {
    using Manager = GameManager;
    constexpr auto IMPOSSIBLE = Manager::NOT_POSSIBLE_OPERATION_ERROR;
    constexpr auto TOO_LITTLE = Manager::NOT_ENOUGH_RESOURCES_ERROR;
    const auto nothing = [] {};
    const auto poor = [&] {
        // One coin short of the 40 that the first level costs.
        savegames->saveGame()->basicCoins = 39;
        savegames->saveGame()->premiumCoins = 3;
    };
    const auto fullyGrown = [&] { dovan().setNumEvolutions(3); };
    // Returns a step to run later, so members is captured by value; a reference to the parameter
    // would dangle by then. The argument itself is worked out while the table is built, but the
    // crew is filled after the login of its own case. The same hero is repeated because just the
    // number of members matters.
    const auto fullCrew = [&](int members) {
        return [this, members] { solvanteer().crew.assign(members, data().getHero("dovan-1")); };
    };
    // The parts run in the order prepare, rule, then the comparison with error. What prepare
    // changes belongs to the state that the rule must leave alone.
    struct Case {
        const char* error;
        std::function<void()> prepare;
        std::function<void()> rule;
    };
    // Every refusal is decided on the device. For example, dovan can't rise above level 4 before
    // evolving, levelUpShip() doesn't accept the id of a hero, and tessik can't be sold as a hero
    // while it is still a card.
    const std::vector<Case> cases{
        {TOO_LITTLE, poor, [&] { rules->levelUpHero("dovan-1", done, failed); }},
        {IMPOSSIBLE, [&] { dovan().setCurrentLevel(4); },
         [&] { rules->levelUpHero("dovan-1", done, failed); }},
        {IMPOSSIBLE, nothing, [&] { rules->levelUpShip("dovan-1", done, failed); }},
        {TOO_LITTLE, poor, [&] { rules->upgrateHero("dovan-1", done, failed); }},
        {IMPOSSIBLE, fullyGrown, [&] { rules->upgrateHero("dovan-1", done, failed); }},
        {IMPOSSIBLE, nothing, [&] { rules->increasePowerLevel("dovan-1", "unknown", done, failed); }},
        {TOO_LITTLE, [&] { dovan().powers[1]->level = 1; },
         [&] { rules->increasePowerLevel("dovan-1", dovan().powers[0]->templateID(), done, failed); }},
        {IMPOSSIBLE, nothing, [&] { rules->sellHero("tessik-1", done, failed); }},

        {TOO_LITTLE, [&] { fillSlots(), expire(); },
         [&] { rules->addHeroToTemplate(TESSIK_CARD, done, failed); }},
        {IMPOSSIBLE, [&] { expire(); }, [&] { rules->addHeroToTemplate(TESSIK_CARD, done, failed); }},
        {IMPOSSIBLE, nothing,
         [&] {
             // One id without a card refuses the whole batch, so the valid tessik card must stay
             // where it is.
             rules->addHeroesToTemplate({TESSIK_CARD, "gone"}, done, failed);
         }},
        {IMPOSSIBLE, [&] { expire(); }, [&] { rules->sellPendingHero(TESSIK_CARD, done, failed); }},

        {TOO_LITTLE, nothing, [&] { rules->purchasePacket(pack(1001, "coins"), done, failed); }},
        {TOO_LITTLE, nothing, [&] { rules->purchasePacket(pack(11, "premium"), done, failed); }},
        {Manager::HERO_ALREADY_HEAL, nothing, [&] { rules->recoverHeroesHealth({"dovan-1"}, done, failed); }},
        {TOO_LITTLE, [&] { solvanteer().setCurrentHP(1); },
         [&] {
             // At 1 HP solvanteer has something to repair, so the refusal is about the price and
             // not HERO_ALREADY_HEAL, which the unhurt dovan gets above.
             rules->recoverShipsHealth({"solvanteer-1", "talonwing-1"}, done, failed);
         }},

        {Manager::SERVICE_ERROR, nothing, [&] { rules->setSelectedHeroes({"tessik-1"}, done, failed); }},
        {Manager::SERVICE_ERROR, nothing,
         [&] { rules->removeHeroFromShip("solvanteer-1", "dovan-1", done, failed); }},
        {Manager::SERVICE_ERROR, nothing,
         [&] { rules->removeItemFromShip("solvanteer-1", "cannon-light", done, failed); }},
        {Manager::NOT_ENOUGH_SLOTS_ERROR, fullCrew(solvanteer().getMaxSlotsCrew()),
         [&] { rules->addHeroToShip("solvanteer-1", "grathok-1", done, failed); }},
        {Manager::NOT_ENOUGH_SLOTS_AVAILABLE_ERROR,
         fullCrew(solvanteer().getCurrentNumberSlotsCrewAvailable()),
         [&] { rules->addHeroToShip("solvanteer-1", "grathok-1", done, failed); }},
        {IMPOSSIBLE, fullCrew(1), [&] { rules->addHeroToShip("solvanteer-1", "dovan-1", done, failed); }},
        {TOO_LITTLE, nothing, [&] { rules->addItemToShip("solvanteer-1", "cannon-vey", done, failed); }},
        {TOO_LITTLE, [&] { dovan().heroTemplate()->tier->getEvolution(2)->upgradeCost = {}; },
         [&] { rules->upgrateHero("dovan-1", done, failed); }},
    };
    for (std::size_t i = 0; i < cases.size(); ++i) {
        SCOPED_TRACE(i);
        // Cases with expire() move the clock seven days on, so it goes back before each login.
        // Otherwise the tessik card would be expired in the cases that follow.
        clock->time = 1000;
        logIn();
        cases[i].prepare();
        // Taken after prepare(), so that a difference can come from the rule alone.
        const Value before = saved();
        outcome.clear();
        cases[i].rule();
        EXPECT_EQ(outcome, cases[i].error);
        EXPECT_THAT(backEnd->requests, IsEmpty());
        EXPECT_TRUE(sameContent(before, saved()));
    }
}

TEST_F(GameManagerTest, AFailedRequestChangesNothing) {
    rules->levelUpHero("dovan-1", done, failed);
    // This code has no error of its own in the rules and ends as the general service error.
    // NOT_COINS_ENOUGH, in a later test, is translated.
    backEnd->requests.back().fail(ErrorCode::INVALID_LEVEL);
    EXPECT_EQ(outcome, "serviceError");
    EXPECT_EQ(dovan().currentLevel(), 1);
}

TEST_F(GameManagerTest, WhatWasAcceptedIsASuccessWhateverBecomesOfTheSave) {
    // Has to be in the document before the login, because a step below opens the first packet of
    // the save game.
    document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1'], 'numElems': 1}]"));
    logIn();
    const std::function<void()> steps[]{
        [&] { rules->levelUpHero("dovan-1", done, failed); },
        [&] { rules->recoverHeroesHealth({"grathok-1"}, done, failed); },
        [&] { rules->purchasePacket(rules->getCurrentPack("slots-ship"), done, failed); },
        [&] { rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed); },
        [&] { rules->resolveGameCampaign("vey", "vey-1", "vey-1-2", true, done, failed); },
    };
    int coins = 900;
    for (const auto& step : steps) {
        outcome.clear();
        step();
        // Still empty before the answer: the rule has neither refused nor reported success too
        // early.
        ASSERT_EQ(outcome, "") << coins;
        // Each answer carries a balance that the game couldn't have worked out itself: 899 after
        // the first step, 895 after the fifth. Finding it in the save game shows that the answer
        // was taken over.
        document["coins"].table()->set("coins", --coins);
        // Copied, because answering it queues the save, and a growing list may move its elements.
        const auto request = backEnd->requests.back();
        request.succeed(document);
        const auto save = backEnd->requests.back();
        ASSERT_EQ(save.action, "save");
        // The trade is already accepted at this point, so a lost save must not turn it into a
        // failure.
        save.fail();
        EXPECT_EQ(outcome, "done") << coins;
        EXPECT_EQ(savegames->saveGame()->basicCoins, coins) << "the answer is the save game";
    }
    EXPECT_EQ(dovan().currentLevel(), 2);
    EXPECT_TRUE(GameManager::isAllHeroesHeal(data().heroes));
}

TEST_F(GameManagerTest, WhatNeedsNoAnswerHappensWithoutOne) {
    rules->addHeroToTemplate(TESSIK_CARD, done, failed);
    backEnd->requests.back().fail();
    EXPECT_EQ(outcome, "done");
    // The failed save never changed the document, so the new hero can be there after a restart
    // only if the game kept the change itself.
    startAgain();
    EXPECT_TRUE(data().getHero("tessik-1"));
    EXPECT_THAT(data().pendingHeroes, IsEmpty());
}

TEST_F(GameManagerTest, ALevelCostsItsPriceAndKeepsTheWounds) {
    // Exactly the price of the level, so a comparison that asked for more than the price would
    // refuse it.
    savegames->saveGame()->basicCoins = 40;
    dovan().setCurrentHP(60);
    rules->levelUpHero("dovan-1", done, failed);
    // A reference is enough here, since the request is read before accept() answers it and queues
    // another.
    const auto& request = backEnd->requests.back();
    EXPECT_EQ(request.params["heroKey"], Value("dovan-1"));
    EXPECT_EQ(request.params["heroNewLevel"], Value(2));
    EXPECT_THAT(accept(), ElementsAre("levelUpHero", "save"));
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(dovan().currentLevel(), 2);
    // What stays the same is the number of missing points, 50, and not currentHP. A rise of maxHP
    // therefore lifts currentHP by as much.
    EXPECT_EQ(dovan().maxHP() - dovan().currentHP(), 50);
}

TEST_F(GameManagerTest, AnEvolutionCostsACardOrElseCoins) {
    // There is no dovan card yet, so the evolution is bought with coins and has to be asked of the
    // back end.
    rules->upgrateHero(
        "dovan-1", [this](const KXGEHeroVOPtr& hero) { EXPECT_EQ(hero, data().getHero("dovan-1")); }, failed);
    EXPECT_THAT(accept(), ElementsAre("upgradeHero", "save"));
    EXPECT_EQ(dovan().numEvolutions(), 2);

    // Gives the ids "dovan-12000" and "dovan-11000", in that order.
    for (const double time : {2000, 1000})
        data().pendingHeroes.push_back(make<KXGEPendingHeroVO>(dovan().heroTemplate(), time));
    fillSlots();
    // For a hero already owned, a card means an evolution and not a second hero. That is why it
    // works with all slots taken and needs a save but no purchase.
    rules->addHeroToTemplate("dovan-11000", done, failed);
    EXPECT_THAT(accept(), ElementsAre("save"));
    EXPECT_EQ(outcome, "done") << "it takes no slot";
    EXPECT_EQ(dovan().numEvolutions(), 3);
    EXPECT_THAT(data().pendingHeroesId(), ElementsAre(TESSIK_CARD, "dovan-12000"));

    // At 3 evolutions dovan is fully grown and the next call would be refused.
    dovan().setNumEvolutions(1);
    // The success callback may be empty. The call is the same as the first one in this test, but
    // now a dovan card exists and is used up before coins are.
    rules->upgrateHero("dovan-1", {}, failed);
    EXPECT_THAT(accept(), ElementsAre("save")) << "the card pays";
    EXPECT_THAT(data().pendingHeroesId(), ElementsAre(TESSIK_CARD));
}

TEST_F(GameManagerTest, APowerPointTeachesOrImprovesAPower) {
    // The id has to be read before pop_back() removes the power it belongs to.
    const std::string power = dovan().powers[2]->templateID();
    dovan().powers.pop_back();
    rules->increasePowerLevel("dovan-1", power, done, failed);
    EXPECT_THAT(accept(), ElementsAre("save"));
    // A power missing from the hero is added and starts at level 1.
    EXPECT_EQ(dovan().getPowerById(power)->level, 1);
    // The first evolution's point is spent on level 1. Without a second evolution the next call
    // would be refused for lack of resources.
    dovan().setNumEvolutions(2);
    rules->increasePowerLevel("dovan-1", power, done, failed);
    accept();
    EXPECT_EQ(dovan().getPowerById(power)->level, 2);
}

TEST_F(GameManagerTest, SoldUnitsAndCardsLeaveEveryList) {
    addComrades();
    // Puts the hero aboard, since a sale has to clear the crew as well as the list of heroes.
    solvanteer().crew = {data().getHero("dovan-1")};
    rules->sellHero("dovan-1", done, failed);
    EXPECT_THAT(accept(), ElementsAre("sellHero", "save"));
    rules->sellShip("talonwing-1", done, failed);
    accept();
    EXPECT_THAT(data().heroesId(), ElementsAre("grathok-1", "brannor-1", "pellam-1"));
    EXPECT_THAT(data().shipsId(), ElementsAre("solvanteer-1"));
    EXPECT_THAT(solvanteer().crew, IsEmpty());

    data().pendingShips = {make<PendingShipVO>(templatesModel->getShipTemplateById("talonwing-1"), 500)};
    // A copy, so it still names the cards when the sale empties the player's list. Cards can hold
    // heroes and ships together.
    GameManager::Cards cards = data().pendingHeroes, sold;
    cards.push_back(data().pendingShips.front());
    rules->sellPendingHeroes(
        cards, [&](const GameManager::Cards& those) { sold = those; }, failed);
    // Both kinds travel in one request, the ship's card too, under the key for heroes.
    EXPECT_EQ(backEnd->requests.back().params["heroesInfo"].size(), 2);
    accept();
    EXPECT_THAT(sold, SizeIs(2));
    EXPECT_THAT(data().pendingHeroes, IsEmpty());
    EXPECT_THAT(data().pendingShips, IsEmpty());
}

TEST_F(GameManagerTest, ACardIsReportedWithWhatItBrings) {
    constexpr int TIER = 4; // its units begin at level 5
    const auto card = make<KXGEPendingHeroVO>(templatesModel->getHeroTemplatesByTierNum(TIER).front(), 1000);
    data().pendingHeroes = {card};
    clock->time = card->expireTime(); // their last moment
    stats->addEventListener(KXGEStatsEvent::RECEIVE_SOFT_COIN, application.get(),
                            [&](Event& event) { outcome += toText(event.data["coins"]); });
    // With an empty success callback the listener alone writes to outcome. Reporting the sale
    // twice would give "130130".
    rules->sellPendingHeroes({card}, {}, failed);
    accept();
    EXPECT_EQ(outcome, "130");
}

TEST_F(GameManagerTest, CardsWaitSevenDays) {
    data().pendingShips = {make<PendingShipVO>(templatesModel->getShipTemplateById("talonwing-1"), 500)};
    // The ship's card from 500 is 499 past its seven days, while the hero's card from 1000 has 1
    // left. One pass must take the first and leave the second.
    clock->time = 1000 + 7 * DAY - 1;
    GameManager::Cards gone;
    // The callback receives the removed cards, so the caller can tell the player which ones are
    // gone.
    rules->removeExpiredPendingHeroes([&](const GameManager::Cards& cards) { gone = cards; }, failed);
    EXPECT_THAT(accept(), ElementsAre("save"));
    EXPECT_THAT(gone, SizeIs(1));
    EXPECT_THAT(data().pendingShips, IsEmpty());

    // The clock hasn't moved, so this also shows that a card works up to its last moment.
    rules->addHeroToTemplate(TESSIK_CARD, done, failed);
    accept();
    EXPECT_EQ(outcome, "done");
    EXPECT_THAT(data().pendingHeroes, IsEmpty());
    ASSERT_TRUE(data().getHero("tessik-1"));
    const auto levels = mapped(data().getHero("tessik-1")->powers, &KXGEPowerVO::level);
    EXPECT_EQ(std::ranges::count(levels, 1), 1) << "a recruit knows one power";
}

TEST_F(GameManagerTest, APackIsPaidOnceAndReported) {
    // Writes down the keys in place of unlocking anything. Single achievements and counted ones
    // share the list, so their order is checked too.
    struct AchievementsDouble : KXGEAchievementsManager {
        std::vector<std::string> reached;
        void unlockAchievement(const std::string& key) override { reached.push_back(key); }
        void increaseAchievementWithPrefix(const std::string& prefix) override { reached.push_back(prefix); }
    };
    const auto achievements = make<AchievementsDouble>();
    // The container is a singleton and would keep this double for later tests, hence the null at
    // the end.
    KXGEModelContainer::instance().setModel(AchievementsDouble::KEY, achievements);
    // Adds the amount and a space to outcome. Since done adds its word to the same text, "1000
    // done" proves that the coins are reported before the callback runs.
    const auto report = [this](const char* type) {
        stats->addEventListener(type, application.get(),
                                [this](Event& event) { outcome += toText(event.data["coins"]) + " "; });
    };
    report(KXGEStatsEvent::USE_SOFT_COIN);
    report(KXGEStatsEvent::USE_HARD_COIN);

    rules->purchasePacket(pack(1000, "coins"), done, failed);
    EXPECT_THAT(accept(), ElementsAre("purchase", "save"));
    EXPECT_EQ(outcome, "1000 done");
    // The first key is built from the first word of the pack's name, "Deluxe recruits". The second
    // is a prefix for the achievement that counts packs.
    EXPECT_THAT(achievements->reached, ElementsAre("buy_deluxe_packet_1", "buy_packet_"));

    outcome.clear();
    // Ten is all the player has, so the check on the device passes and the refusal comes from the
    // answer. No amount appears in outcome, because coins that weren't taken aren't reported.
    rules->purchasePacket(pack(10, "premium"), done, failed);
    backEnd->requests.back().fail(ErrorCode::NOT_COINS_ENOUGH);
    EXPECT_EQ(outcome, "notEnoughResources") << "the back end knows the balance better";
    KXGEModelContainer::instance().setModel(AchievementsDouble::KEY, nullptr);
}

TEST_F(GameManagerTest, EverySlotHasItsOwnPrice) {
    // The pack follows from the number of slots owned: 5 gives the first and 6 the second. Numbers
    // outside the range stay at the nearest end, so 99 gives the last and 0 the first.
    const auto next = [this](int slots) {
        savegames->saveGame()->slots = slots;
        return rules->getCurrentSlotPack()->id;
    };
    EXPECT_EQ(next(5), "crew-slot-1");
    EXPECT_EQ(next(6), "crew-slot-2");
    EXPECT_EQ(next(99), "crew-slot-2");
    EXPECT_EQ(next(0), "crew-slot-1");
    EXPECT_EQ(rules->getCurrentPack("slots-ship")->id, "dock-1");
    EXPECT_EQ(rules->getCurrentPack("repair")->id, "repair-kits");
    // A group without a current pack gives null, so the result has to be checked before use.
    EXPECT_FALSE(rules->getCurrentPack("packs"));
}

TEST_F(GameManagerTest, RewardedUnitsTakeFreeSlotsAndTheOthersWaitAsCards) {
    document.table()->set("rewards", json(R"([
        {'_id': 'r1', 'type': 'campaign', 'elems': {'heroes': [{'key': 'brannor-1', 'numElems': 2}]}},
        {'_id': 'r2', 'type': 'dailyReward', 'info': {'rewardDay': 4}, 'elems': {'coins': [{'key': 'premium', 'numElems': 5}]}}])"));
    logIn();
    // Notes one field of an event, so that the text to expect can be put together from two kinds
    // of event.
    const auto said = [this](const char* type, const char* field) {
        stats->addEventListener(type, application.get(),
                                [this, field](Event& event) { outcome += toText(event.data[field]) + " "; });
    };
    said(KXGEStatsEvent::RECEIVE_HARD_COIN, "reason");
    said(KXGEStatsEvent::DAILY_REWARD, "day");

    // The type is compared without regard to case: "DAILYREWARD" finds 'dailyReward'. The campaign
    // reward isn't touched and waits for the next call.
    rules->consumeCurrentRewardsByType("DAILYREWARD", done, failed, "daily_vey");
    // Coins are already in the answer, so no save follows, unlike with the units below.
    EXPECT_THAT(accept(), ElementsAre("consumeRewards"));
    // "daily_vey: " is the reason given to the call and "4 " is the day from the reward's info.
    EXPECT_EQ(outcome, "daily_vey: 4 done");

    rules->consumeCurrentRewards(done, failed);
    EXPECT_THAT(accept(), ElementsAre("consumeRewards", "save")) << "the back end learns of new units";
    EXPECT_TRUE(data().getHero("brannor-1"));
    // Of the two brannor units one took the free slot as a hero; the other became a card that can
    // evolve it.
    EXPECT_TRUE(rules->hasEvolveCardHero("brannor-1"));
    // The tessik card from the start and the second brannor.
    EXPECT_THAT(data().pendingHeroes, SizeIs(2));
}

TEST_F(GameManagerTest, OfTwoCardsOfAShipTheOneThatExpiresLaterStays) {
    for (const double time : {500, 700})
        data().pendingShips.push_back(
            make<PendingShipVO>(templatesModel->getShipTemplateById("solvanteer-d-1"), time));
    // The call names the card from 700, yet the one from 500 is used up. Both bring the same ship,
    // so the player keeps the card that lasts longer.
    rules->addShipsToTemplate({data().pendingShips.back()->id()}, done, failed);
    accept();
    EXPECT_TRUE(data().getShip("solvanteer-d-1"));
    EXPECT_THAT(mapped(data().pendingShips, &PendingShipVO::creationTime), ElementsAre(700));
}

TEST_F(GameManagerTest, AnOpenedPackGivesCardsOfBothKinds) {
    document.table()->set(
        "packets", json("[{'_id': 'p1', 'heroes': ['brannor-1', 'talonwing-1', 'brannor-1', 'unknown']}]"));
    logIn();
    rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
    EXPECT_THAT(accept(), ElementsAre("consumePacket", "save"));
    // "unknown" fits no template and is skipped without spoiling the rest, and "talonwing-1" goes
    // to the ships' cards.
    EXPECT_THAT(data().getPendingHeroTemplateIDs(), ElementsAre("tessik-1", "brannor-1", "brannor-1"));
    // The id contains template and creation time, so two equal units from one pack must not get
    // the same time.
    EXPECT_NE(data().pendingHeroes[1]->id(), data().pendingHeroes[2]->id()) << "the player means one of them";
    EXPECT_TRUE(rules->hasEvolveCardShip("talonwing-1"));
}

namespace {

// How the back end records an opened packet: under the packet's id, with the units it held and the
// time for their cards.
const char* const OPENED = "{'p1': {'kind': 'cards', 'targets': ['brannor-1'], 'date': 1000}}";

}

TEST_F(GameManagerTest, AUnitThatTheDataFilesLackArrivesOnceTheyHaveIt) {
    document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1']}]"));
    logIn();
    // Read anew for this test, so removing the hero doesn't affect the full set that is loaded
    // further down.
    const Value files = sampleFiles(development::STATIC_FILES);
    files["heroes"]["heroes"].table()->remove("brannor-1");
    templatesModel->initialize(files);
    rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
    // The packet is accepted although its unit can't be built yet. The game must not count the
    // delivery as done here, or the unit would never come.
    accept();
    document.table()->set("deliveries", json(OPENED));

    // The templates have to be complete before the restart, because the deliveries are turned into
    // cards while the save game is read.
    templatesModel->initialize(sampleFiles(development::STATIC_FILES));
    startAgain();
    EXPECT_TRUE(data().isPendingHeroByTemplateID("brannor-1"));
}

TEST_F(GameManagerTest, APacksUnitsArriveOnceWhateverHappensToTheAnswer) {
    const Value sealed = json("[{'_id': 'p1', 'key': 'packet-mix-basic', 'heroes': ['brannor-1']}]");
    const auto open = [this] {
        rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
    };
    // Starts the game with the document in one of two states and counts the brannor cards. A
    // sealed packet comes with no deliveries; an empty list means that it was opened, so the
    // delivery is named instead.
    const auto startWith = [this](const Value& packets) {
        document.table()->set("packets", packets);
        document.table()->set("deliveries", packets.size() > 0 ? Value::newTable() : json(OPENED));
        startAgain();
        return std::ranges::count(data().getPendingHeroTemplateIDs(), "brannor-1");
    };
    // In the first round the player opens the packet again after the lost answer. In the second
    // the back end had opened it all the same, and the player just restarts.
    for (const bool triesAgain : {true, false}) {
        // A different id per round keeps apart what the game remembers of each save game;
        // otherwise p1 would already count as delivered in the second round.
        document.table()->set("_id", triesAgain ? "a1" : "b2");
        ASSERT_EQ(startWith(sealed), 0);
        open();
        backEnd->requests.back().fail();
        backEnd->requests.clear();
        EXPECT_EQ(outcome, "serviceError");
        outcome.clear();
        if (triesAgain) {
            open();
            accept();
            // Reads the text and empties it in one go, so the next round starts clean.
            EXPECT_EQ(std::exchange(outcome, ""), "done");
            EXPECT_TRUE(data().isPendingHeroByTemplateID("brannor-1"));
        }
        // The document goes on naming the delivery, so each start sees it again. The count must
        // stay 1 both times, also when the card had already come with the answer.
        EXPECT_EQ(startWith(Value::newList()), 1);
        EXPECT_EQ(startWith(Value::newList()), 1);
    }
}

TEST_F(GameManagerTest, UnitsArriveFromABackEndThatNamesNoDeliveries) {
    document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1']}]"));
    document.table()->set("rewards", json(R"([{'_id': 'r1', 'type': 'campaign', 'elems': {'heroes': [
        {'key': 'brannor-1', 'numElems': 1}, {'key': 'pellam-1', 'numElems': 1}]}}])"));
    logIn();
    // Answers like a back end that drops what was taken and adds no record of it. The request is
    // copied first because clear() destroys the original, and the list is emptied before the
    // answer so that a save it queues stays there.
    const auto succeed = [this](const char* taken) {
        document.table()->remove(taken);
        const auto request = backEnd->requests.back();
        backEnd->requests.clear();
        request.succeed(document);
    };
    rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
    succeed("packets");
    // With no delivery named, the units come from the packet as the game knew it before the
    // request.
    EXPECT_THAT(data().getPendingHeroTemplateIDs(), ElementsAre("tessik-1", "brannor-1"));
    rules->consumeCurrentRewards(done, failed);
    succeed("rewards");
    // One slot was free and brannor, first in the reward, takes it.
    EXPECT_TRUE(data().getHero("brannor-1"));
    EXPECT_TRUE(data().isPendingHeroByTemplateID("pellam-1")) << "no slot is free any more";
}

TEST_F(GameManagerTest, ALostAnswerCostsNoUnitsOfABackEndThatNamesNoDeliveries) {
    document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1']}]"));
    document.table()->set("rewards", json(R"([{'_id': 'r1', 'type': 'campaign', 'elems': {'heroes': [
        {'key': 'pellam-1', 'numElems': 1}]}}])"));
    logIn();
    // A deep copy, since a plain one would share its tables and lose the packets and rewards that
    // the first round removes.
    const auto sealed = deepCopy(document);
    // The player finds out what became of the trades either in the running game, with the answer
    // to the next save, or by starting again.
    for (const bool isGameAlive : {true, false}) {
        document = deepCopy(sealed);
        document.table()->set("_id", isGameAlive ? "b1" : "b2");
        logIn();
        const auto look = [&] {
            if (!isGameAlive) return startAgain();
            savegames->updateSavegame();
            // Empties the queue and keeps its last request, which is the save just made.
            const auto save = std::exchange(backEnd->requests, {}).back();
            // The answer replaces the save game, so it must return the clientData just sent.
            // Without this line the game's notes on its open trades would be lost with the answer.
            document.table()->set("clientData", save.params["savegame"]["clientData"]);
            save.succeed(document);
        };
        // Pellam is counted in both places, because it becomes a hero if a slot is free and a card
        // if not. Each unit arriving once gives 2.
        const auto numWon = [this] {
            const auto cards = data().getPendingHeroTemplateIDs();
            return std::ranges::count(cards, "brannor-1") + std::ranges::count(cards, "pellam-1") +
                   std::ranges::count(data().heroesId(), "pellam-1");
        };
        rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
        rules->consumeCurrentRewards(done, failed);
        // The list is swapped out first, so requests queued by a failure can't disturb the loop.
        for (const auto& request : std::exchange(backEnd->requests, {}))
            request.fail();
        backEnd->requests.clear();
        look();
        EXPECT_EQ(numWon(), 0) << "they still wait there";
        // From here on the back end shows that both trades went through: what is missing from the
        // document must have been taken.
        document.table()->remove("packets");
        document.table()->remove("rewards");
        // The first look brings both units and the next two must not bring them again.
        for (int i = 0; i < 3; ++i) {
            look();
            EXPECT_EQ(numWon(), 2) << isGameAlive;
        }
        // The notes on the open trades may go only once the back end has accepted a save that
        // contains the units.
        savegames->updateSavegame();
        accept();
        EXPECT_TRUE(data().tradesUnderway.empty());
    }
}

TEST_F(GameManagerTest, UnitsWhoseAnswerGotLostComeWithTheNextOne) {
    document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1']}]"));
    logIn();
    rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
    backEnd->requests.back().fail();
    backEnd->requests.clear();
    document.table()->remove("packets");
    document.table()->set("deliveries", json(OPENED));
    // No restart here: the answer to an ordinary save names the delivery. The second save gets the
    // same record and must add nothing.
    for (int save = 0; save < 2; ++save) {
        savegames->updateSavegame();
        accept();
        EXPECT_EQ(std::ranges::count(data().getPendingHeroTemplateIDs(), "brannor-1"), 1);
    }
}

TEST_F(GameManagerTest, AWeaponAboardIsGoneFromTheStock) {
    // Evolutions come before the level, so that maxLevel() is read for the grown ship.
    solvanteer().setNumEvolutions(3);
    solvanteer().setCurrentLevel(solvanteer().maxLevel());
    rules->addItemToShip("solvanteer-1", "cannon-light", done, failed);
    // The weapon is taken from the stock for good, which the back end has to carry out; taking it
    // off the ship later needs no more than a save.
    EXPECT_THAT(accept(), ElementsAre("consumeItem", "save"));
    EXPECT_EQ(solvanteer().getTotalItemsAdded(), 1);
    rules->removeItemFromShip("solvanteer-1", "cannon-light", done, failed);
    EXPECT_THAT(accept(), ElementsAre("save")) << "it doesn't come back";
    EXPECT_TRUE(solvanteer().items.empty());
}

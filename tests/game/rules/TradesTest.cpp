/*
 * Plays out trades whose answer is lost, late or overtaken, and checks that the player pays once
 * and gets what was paid for. `document` stands for what the back end holds and
 * `backEnd->requests` for what the game has sent; a test takes a request out, decides whether it
 * was carried out, and then fails or answers it. After a failure the game learns the truth from
 * the answer to a save, so many tests lose that save as well to keep the trade undecided. The
 * later fixtures add a second hero to sell and a second device with its own save.
 */
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;

namespace {

/// The back end may have done its part of a trade, or the request may never have reached it.
struct TradesTest : RulesTest {
    using Trade = std::function<void()>;

    TradesTest() { addComrades(); }
    // Logs in with no trades on record, makes the trade and returns its request unanswered. The
    // caller then chooses between `carryOut`, `fail` and `succeed`.
    BackEnd::Request ask(const Trade& trade) {
        forgetTrades();
        logIn();
        outcome.clear();
        trade();
        return loseAnswer();
    }
    void forgetTrades() {
        document.table()->set("trades", Value::newList());
        document.table()->set("deliveries", Value::newTable());
    }
    // Returns the newest request and drops the whole queue, so `accept` will not answer it later.
    // The copy can still be answered by hand.
    BackEnd::Request loseAnswer() {
        const auto request = backEnd->requests.back();
        backEnd->requests.clear();
        return request;
    }
    // Does the back end's half only: it records the trade's id and what is to be delivered. The
    // client data stays as it was and the game isn't told.
    void carryOut(const BackEnd::Request& request) {
        document["trades"].list()->push_back(request.params["tradeId"]);
        document["deliveries"].table()->set(request.params["tradeId"].text(), request.params["delivery"]);
    }
    // The new `GameManager` replaces the old one in the container, so callbacks and open trades
    // that lived only in memory are gone.
    void startProgramAgain() {
        rules = make<GameManager>();
        KXGEModelContainer::instance().setModel(GameManager::KEY, rules);
        startAgain();
    }
    void levelUp() { rules->levelUpHero("dovan-1", done, failed); }
};

}

TEST_F(TradesTest, ALostAnswerLeavesAllOrNothing) {
    // The hero needs to be at the top level of this evolution stage before `startMatch`-free
    // trades such as the upgrade are tried; the result is put into `document` so that later logins
    // start from it.
    solvanteer().setNumEvolutions(3);
    solvanteer().setCurrentLevel(solvanteer().maxLevel());
    document.table()->set("clientData", saved()["clientData"]);
    const Trade trades[]{
        [this] { levelUp(); },
        [this] { rules->upgrateHero("dovan-1", done, failed); },
        [this] { rules->sellHero("grathok-1", done, failed); },
        [this] { rules->sellPendingHeroes(data().pendingHeroes, done, failed); },
        [this] { rules->recoverHeroesHealth({"grathok-1"}, done, failed); },
        [this] { rules->addItemToShip("solvanteer-1", "cannon-light", done, failed); },
    };
    for (std::size_t i = 0; i < std::size(trades); ++i) {
        logIn();
        // The two states a lost answer may lead to, before and after an undisturbed trade. They
        // must differ, or the comparison at the end would pass whatever happened.
        const Value nothing = saved();
        trades[i]();
        accept();
        const Value everything = saved();
        EXPECT_FALSE(sameContent(nothing, everything)) << i;

        for (const bool isCarriedOut : {true, false})
            for (const bool isGameAlive : {true, false}) {
                // The digits tell the case: 211 is the third trade, carried out, with the game
                // still running.
                SCOPED_TRACE(i * 100 + isCarriedOut * 10 + isGameAlive);
                const auto request = ask(trades[i]);
                if (isCarriedOut) carryOut(request);
                if (isGameAlive) {
                    // The failure alone doesn't decide the outcome. The game asks with its next
                    // request, and the answer to that turns the outcome into "done" or
                    // "serviceError".
                    request.fail();
                    accept();
                    EXPECT_EQ(outcome, isCarriedOut ? "done" : "serviceError");
                } else {
                    startProgramAgain();
                }
                accept();
                // One more save brings what the game has settled into the saved state, which is
                // then compared with the two references.
                savegames->updateSavegame();
                accept();
                EXPECT_TRUE(sameContent(saved(), isCarriedOut ? everything : nothing)) << writeJson(saved());
            }
    }
}

TEST_F(TradesTest, WhatWasPaidIsThereFromTheStartOn) {
    carryOut(ask([this] { levelUp(); }));
    startProgramAgain();
    // No request has been accepted since the restart, so the level comes from what the game
    // received on starting.
    EXPECT_EQ(dovan().currentLevel(), 2) << "no save has been answered yet";
}

TEST_F(TradesTest, WhoTriesAgainPaysOnce) {
    const std::pair<const char*, Trade> trades[]{
        {"levelUpHero", [this] { levelUp(); }},
        {"getPVPEventRival", [this] { rules->getPVPEventRival("dock-brawl", "ranking", done, failed); }},
    };
    for (const auto& [action, trade] : trades)
        for (const bool isCarriedOut : {true, false}) {
            const auto request = ask(trade);
            if (isCarriedOut) carryOut(request);
            request.fail();
            // The request that follows the failure is lost too, so the game still can't know
            // whether it has paid.
            loseAnswer().fail(); // the connection is gone
            EXPECT_NE(std::exchange(outcome, ""), "done");
            trade();
            // The second try sends the action again only if the first was not carried out.
            // Otherwise the save reveals the payment and the old trade is completed instead.
            EXPECT_EQ(contains(accept(), action), !isCarriedOut) << action;
            EXPECT_EQ(outcome, "done");
            // Each round logs in afresh at level 1, so one level-up gives 2. A level of 3 would
            // mean it was applied twice.
            EXPECT_EQ(dovan().currentLevel(), request.action == "levelUpHero" ? 2 : 1);
        }
}

TEST_F(TradesTest, ALostAnswerOnlyStopsWhatItHasChanged) {
    const struct {
        Trade trade;
        const char* outcome;
    } cases[]{
        {[this] { rules->recoverHeroesHealth({"grathok-1"}, done, failed); }, "done"},
        {[this] { rules->sellHero("dovan-1", done, failed); }, "serviceError"}, // the price has risen
    };
    // Healing another hero is independent of the open level-up and goes through. Selling the
    // levelled hero was decided on its old level, so it fails once the level-up is found to be
    // paid.
    for (const auto& [trade, expected] : cases) {
        const auto request = ask([this] { levelUp(); });
        carryOut(request);
        request.fail();
        loseAnswer().fail(); // the connection is gone
        outcome.clear();
        trade();
        accept();
        EXPECT_EQ(outcome, expected);
        EXPECT_EQ(dovan().currentLevel(), 2);
    }
}

TEST_F(TradesTest, ASaveMeanwhileForgetsNothing) {
    const auto request = ask([this] { levelUp(); });
    // This save is answered while the trade is still open and the back end doesn't know it yet.
    // The trade must survive that, so that its own answer can complete it.
    savegames->updateSavegame();
    accept();
    EXPECT_EQ(dovan().currentLevel(), 1);
    request.succeed(document);
    EXPECT_THAT(accept(), ElementsAre("save"));
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(dovan().currentLevel(), 2);
}

TEST_F(TradesTest, AnOlderAnswerClosesNothing) {
    savegames->updateSavegame();
    const auto older = loseAnswer();
    // The answer is made before the trade exists but delivered after it. It can't mention the
    // trade, and taking that silence for "not carried out" would drop a paid level-up.
    const Value beforeTheTrade = answerTo(older);
    levelUp();
    const auto request = loseAnswer();
    forgetTrades();
    carryOut(request);
    request.fail();
    const auto save = loseAnswer();
    // The later save names the trade it asks about, so its answer may settle it. The older save
    // was sent too early to do so.
    EXPECT_THAT(fromValue<GameManager::Ids>(save.params["openTrades"]),
                ElementsAre(request.params["tradeId"].text()));
    older.succeed(beforeTheTrade);
    EXPECT_EQ(outcome, "");
    save.succeed(answerTo(save));
    accept();
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(dovan().currentLevel(), 2);
}

TEST_F(TradesTest, ACardWhoseSaleGotLostServesNothingElseMeanwhile) {
    const std::string card = data().pendingHeroes.front()->id();
    for (const bool isSold : {true, false}) {
        const auto sale = ask([this] { rules->sellPendingHeroes(data().pendingHeroes, done, failed); });
        if (isSold) carryOut(sale);
        sale.fail();
        loseAnswer().fail(); // the connection is gone
        outcome.clear();
        // The card may already be sold, so the request waits instead of using it at once. If it
        // was sold, the operation is refused; if not, the card becomes the hero. Either way no
        // card is left.
        rules->addHeroToTemplate(card, done, failed);
        EXPECT_FALSE(data().getHero("tessik-1")) << "only a save can tell";
        accept();
        EXPECT_EQ(outcome, isSold ? "notPossibleOperation" : "done");
        EXPECT_EQ(data().getHero("tessik-1") == nullptr, isSold);
        EXPECT_TRUE(data().pendingHeroes.empty());
    }
}

TEST_F(TradesTest, WhoLeavesTheScreenAndAsksAgainPaysOnce) {
    const struct {
        const char* action;
        Trade trade;
    } cases[]{
        {"levelUpHero", [this] { levelUp(); }},
        {"upgradeHero", [this] { rules->upgrateHero("dovan-1", done, failed); }},
        {"sellHero", [this] { rules->sellHero("grathok-1", done, failed); }},
        {"sellHeroes", [this] { rules->sellPendingHeroes(data().pendingHeroes, done, failed); }},
        {"consumeItem", [this] { rules->recoverHeroesHealth({"grathok-1"}, done, failed); }},
        {"getPVPEventRival", [this] { rules->getPVPEventRival("dock-brawl", "ranking", done, failed); }},
    };
    for (const auto& [action, trade] : cases) {
        logIn();
        outcome.clear();
        // The second call joins the first: one request goes out, and both callers are told, hence
        // "donedone".
        trade();
        trade();
        const auto actions = accept();
        EXPECT_EQ(actions.at(0), action);
        EXPECT_EQ(std::ranges::count(actions, action), 1) << action;
        EXPECT_EQ(outcome, "donedone") << action;
    }
    logIn();
    // Joining ends with the trade. A later level-up is a trade of its own and is sent again.
    levelUp();
    EXPECT_THAT(accept(), ElementsAre("levelUpHero", "save")) << "another wish";
}

TEST_F(TradesTest, WhatIsBeingSoldServesNothingElse) {
    const std::string card = data().pendingHeroes.front()->id();
    data().pendingHeroes.push_back(make<KXGEPendingHeroVO>(dovan().heroTemplate(), 1000));
    // Both cards are now in a sale that has not been answered, so neither using the first nor
    // selling it singly is allowed.
    rules->sellPendingHeroes(data().pendingHeroes, done, failed);
    rules->addHeroToTemplate(card, done, failed);
    rules->sellPendingHero(card, done, failed);
    EXPECT_EQ(std::exchange(outcome, ""), "notPossibleOperationnotPossibleOperation");
    rules->sellHero("dovan-1", done, failed);
    levelUp();
    EXPECT_EQ(outcome, "notPossibleOperation");
    // Only the two sales were sent, each followed by a save once accepted; the refused operations
    // left no request behind.
    EXPECT_THAT(accept(), ElementsAre("sellHeroes", "sellHero", "save", "save"));
}

TEST_F(TradesTest, NoCardIsSpentOnWhoIsBeingSold) {
    document["clientData"].table()->set("pendingHeroes", json("[{'id': 'dovan-1', 'creationDate': 1000}]"));
    const auto sale = ask([this] { rules->sellHero("dovan-1", done, failed); });
    // The id of a card is the hero's id followed by the creation date: "dovan-1" and 1000 make
    // "dovan-11000".
    const auto evolve = [this] { rules->addHeroToTemplate("dovan-11000", done, failed); };
    evolve();
    EXPECT_EQ(outcome, "notPossibleOperation");

    carryOut(sale);
    sale.fail();
    loseAnswer().fail(); // the connection is gone
    // With the sale undecided, this attempt has to wait. The save shows that the hero is sold, so
    // the card is kept rather than spent on nobody.
    evolve();
    accept();
    EXPECT_FALSE(data().getHero("dovan-1"));
    EXPECT_EQ(data().pendingHeroes.size(), 1u);
}

namespace {

/// With two heroes of one story.
struct SaleTest : TradesTest {
    void sell(const char* hero) { rules->sellHero(hero, done, failed); }
};

}

TEST_F(SaleTest, TheLastHeroStaysAlsoWhenTheAnswerToASaleGotLost) {
    for (const bool isCarriedOut : {true, false}) {
        const auto request = ask([this] { sell("brannor-1"); });
        if (isCarriedOut) carryOut(request);
        request.fail();
        loseAnswer().fail(); // the connection is gone
        outcome.clear();
        // Whether Dovan may be sold depends on the lost sale: if Brannor is gone, Dovan is the
        // last hero and stays; if not, the sale goes through.
        sell("dovan-1");
        accept();
        EXPECT_EQ(outcome, isCarriedOut ? "notPossibleOperation" : "done");
        EXPECT_EQ(data().getHero("dovan-1") != nullptr, isCarriedOut);
    }
}

TEST_F(SaleTest, WhoIsFoundSoldIsASuccess) {
    // The hero is put into a ship's crew to check that a sale completed this late also clears the
    // place there.
    document["clientData"]["ships"].at(0).table()->set("crew", json("[{'templateId': 'brannor-1'}]"));
    const auto request = ask([this] { sell("brannor-1"); });
    carryOut(request);
    request.fail();
    loseAnswer().fail();
    outcome.clear();
    sell("brannor-1");
    EXPECT_THAT(accept(), testing::Each("save"));
    EXPECT_EQ(outcome, "done");
    EXPECT_FALSE(data().getHero("brannor-1"));
    EXPECT_TRUE(solvanteer().crew.empty());
}

TEST_F(SaleTest, TwoAtOnceLeaveOne) {
    sell("brannor-1");
    // The first sale has no answer yet, but its hero is already counted as gone, so the second
    // sale would leave none.
    sell("dovan-1");
    EXPECT_EQ(outcome, "notPossibleOperation");
}

namespace {

/// The player has gone on with the same save game on a tablet, where Grathok was healed.
struct TwoDevicesTest : TradesTest {
    TwoDevicesTest() {
        forgetTrades();
        document.table()->set("revision", 0);
    }

    // Builds the state as the tablet saved it. `clientData` refers into the copy, so changing it
    // changes the returned value, while the deep copy keeps `document` untouched.
    Value savedOnTheTablet(int revision) const {
        const Value saved = deepCopy(document), clientData = saved["clientData"];
        saved.table()->set("revision", revision);
        saved.table()->set("savedRevision", revision);
        clientData["heroes"].at(1).table()->set("currentHP", 70);
        clientData.table()->set("saves", 5);
        clientData.table()->set("saveId", "the tablet's");
        return saved;
    }
    int grathoksHealth() const { return data().getHero("grathok-1")->currentHP(); }
};

}

TEST_F(TwoDevicesTest, TheGameGoesOnWithWhatTheOtherOneSavedLast) {
    savegames->updateSavegame();
    accept();
    const auto take = [this](const Value& answer) {
        savegames->updateSavegameFromResponse(
            {.success = true, .rawData = Value::newTable({{"success", answer}})}, {});
    };
    // The game already knows revision 0, so this state is not newer and is ignored: the health
    // stays 7 instead of 70.
    take(savedOnTheTablet(0));
    EXPECT_EQ(grathoksHealth(), 7);

    rules->startMatch({}, {});
    levelUp();
    const auto request = loseAnswer();
    carryOut(request);
    // The answer to the level-up carries the tablet's newer state. It replaces the client data
    // first, and then the delivery is applied to it, so both the health of 70 and level 2 are
    // there.
    request.succeed(savedOnTheTablet(5));
    EXPECT_EQ(grathoksHealth(), 70);
    EXPECT_EQ(dovan().currentLevel(), 2) << "the trade is delivered to the new client data";
    EXPECT_TRUE(rules->isPlayingAGame()) << "the battle is this device's";
    EXPECT_THAT(accept(), ElementsAre("save"));
    // The count goes on from the tablet's 5, not from this device's own.
    EXPECT_EQ(data().saves, 6);
}

TEST_F(TwoDevicesTest, WhatWasPaidOutlivesARefusedSave) {
    const Value phone = document;
    for (const bool isGameAlive : {true, false}) {
        document = phone;
        forgetTrades();
        logIn();
        outcome.clear();
        levelUp();
        const auto request = loseAnswer();
        carryOut(request);
        request.succeed(document);
        EXPECT_EQ(dovan().currentLevel(), 2);
        if (isGameAlive) {
            // The save that should have brought up the new level is answered with the tablet's
            // state, which lacks it. The level has to be applied again from the recorded delivery.
            loseAnswer().succeed(savedOnTheTablet(1)); // it was faster
        } else {
            backEnd->requests.clear();
            document = savedOnTheTablet(1);
            startProgramAgain();
        }
        EXPECT_EQ(grathoksHealth(), 70);
        EXPECT_EQ(dovan().currentLevel(), 2);
        EXPECT_THAT(accept(), ElementsAre("save")) << "the other device needs it too";
        EXPECT_EQ(outcome, isGameAlive ? "done" : "");
        EXPECT_TRUE(data().tradesUnderway.empty());
    }
}

TEST_F(TwoDevicesTest, WhatAnEarlierVersionPaidOutlivesTheOtherDevicesSave) {
    // The trade's content is known only to this client's own data: the document gets the id "paid"
    // but no delivery. If the other device's state simply replaced that data, the paid level would
    // be lost.
    data().tradesUnderway.set("paid", {.kind = KXGETrade::LEVEL, .targets = {"dovan-1"}, .value = 2});
    savegames->keep();
    backEnd->requests.clear();
    document.table()->set("trades", json("['paid']"));
    startProgramAgain();
    EXPECT_EQ(dovan().currentLevel(), 2);
    ASSERT_EQ(backEnd->requests.size(), 1u) << "nobody else can bring it up";
    const auto save = loseAnswer();
    save.succeed(savedOnTheTablet(5)); // it was faster
    EXPECT_EQ(dovan().currentLevel(), 2);
    // The trade stays underway until a save containing its effect is accepted; only then is the
    // entry removed.
    savegames->updateSavegame();
    accept();
    EXPECT_EQ(dovan().currentLevel(), 2);
    EXPECT_TRUE(data().tradesUnderway.empty());
}

TEST_F(TwoDevicesTest, AnOpenedPackGivesItsUnitsOnce) {
    const Value phone = document;
    for (const bool isOpenedOnTheTablet : {false, true}) {
        document = deepCopy(phone);
        document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1'], 'numElems': 1}]"));
        logIn();
        rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
        const auto request = loseAnswer();
        document.table()->remove("packets");
        // The back end removes the pack and files its delivery under the pack's id, p1.
        document.table()->set("deliveries", json("{'p1': {'kind': 'cards', 'targets': ['brannor-1']}}"));
        const Value tablet = savedOnTheTablet(5), clientData = tablet["clientData"];
        if (isOpenedOnTheTablet) {
            // Here the tablet has already taken the cards: p1 is in its `delivered` list and the
            // card is among its pending heroes. Delivering again would give 2 cards; in the other
            // round the card must still come from the delivery.
            clientData.table()->set("delivered", Value::newList({"p1"}));
            clientData["pendingHeroes"].list()->push_back(json("{'id': 'brannor-1', 'creationDate': 1000}"));
            request.fail();
            savegames->updateSavegame();
        } else {
            request.succeed();
        }
        loseAnswer().succeed(tablet);
        EXPECT_EQ(std::ranges::count(data().getPendingHeroTemplateIDs(), "brannor-1"), 1)
            << isOpenedOnTheTablet;
    }
}

TEST_F(TwoDevicesTest, APackThatWasOpenedElsewhereLongAgoGivesNothingMore) {
    const Value phone = deepCopy(document);
    for (const bool isFirstDelivery : {false, true}) {
        document = deepCopy(phone);
        document.table()->set("packets", json("[{'_id': 'p1', 'heroes': ['brannor-1'], 'numElems': 1}]"));
        if (isFirstDelivery) document.table()->remove("deliveries");
        logIn();
        rules->consumeHeroPacket(savegames->saveGame()->packets.front(), done, failed);
        const auto request = loseAnswer();
        document = phone;
        // The request succeeds, but the state it brings has neither the pack nor a delivery for
        // p1. The game must not hand out the units from its own old copy of the pack.
        request.succeed(savedOnTheTablet(60)); // whose last deliveries are others
        EXPECT_FALSE(data().isPendingHeroByTemplateID("brannor-1")) << isFirstDelivery;
    }
}

TEST_F(TwoDevicesTest, AChangeThatTheOtherDeviceReplacesIsNoSuccess) {
    rules->addHeroToTemplate(data().pendingHeroes.front()->id(), done, failed);
    EXPECT_TRUE(data().getHero("tessik-1"));
    // The card was used at once and only the save was to confirm it. The tablet's state replaces
    // that change, so the caller gets an error and the new hero disappears.
    loseAnswer().succeed(savedOnTheTablet(1));
    EXPECT_EQ(outcome, GameManager::CHANGED_ELSEWHERE_ERROR);
    EXPECT_FALSE(data().getHero("tessik-1"));
}

TEST_F(TwoDevicesTest, WhatWasDecidedOnAnOldStateIsRefusedAndTheNewOneShown) {
    document.table()->set("revision", 3);
    logIn();
    levelUp();
    const auto request = loseAnswer();
    // A trade states the revision the player saw when deciding. The tablet is at 5 by then, so the
    // back end can refuse a decision made on 3.
    EXPECT_EQ(request.params["revision"], Value(3));
    request.answer({.errorCode = GameManager::CHANGED_ELSEWHERE_ERROR, .savegame = savedOnTheTablet(5)});
    EXPECT_EQ(outcome, GameManager::CHANGED_ELSEWHERE_ERROR);
    EXPECT_EQ(grathoksHealth(), 70);
    EXPECT_EQ(dovan().currentLevel(), 1);
    EXPECT_TRUE(data().tradesUnderway.empty());
    // After the refusal the tablet's state is in use, so a new attempt is based on revision 5.
    levelUp();
    EXPECT_EQ(loseAnswer().params["revision"], Value(5));
}

TEST_F(TwoDevicesTest, ASaveThatWasOvertakenBringsNothingBack) {
    savegames->updateSavegame();
    const auto first = loseAnswer();
    data().markTutorialAsFinished("since the first");
    savegames->updateSavegame();
    const auto second = loseAnswer();
    data().markTutorialAsFinished("since the second");
    const Value kept = answerTo(second);
    // The first save is answered when the back end already holds the second. That content lacks
    // what was finished since the second, so taking it over would undo the newest change.
    kept.table()->set("isOutdated", true);
    first.succeed(kept);
    second.succeed(answerTo(second));
    EXPECT_TRUE(data().isTutorialFinished("since the first"));
    EXPECT_TRUE(data().isTutorialFinished("since the second"));
}

TEST_F(TradesTest, ACardIsKeptWhenTheUnitWasCompletedElsewhereMeanwhile) {
    dovan().setNumEvolutions(99);
    data().pendingHeroes = {make<KXGEPendingHeroVO>(dovan().heroTemplate(), 1000)};
    data().tradesUnderway.set("lost", {.kind = KXGETrade::EVOLUTION_BY_CARD,
                                       .targets = {data().pendingHeroes.front()->id()},
                                       .isPaid = true});
    // The paid evolution has nothing left to improve. The trade is closed as delivered, so it
    // can't come up again, but its card is not spent.
    rules->settleTrades();
    EXPECT_THAT(data().delivered, ElementsAre("lost"));
    EXPECT_TRUE(data().isPendingHeroByTemplateID("dovan-1"));
}

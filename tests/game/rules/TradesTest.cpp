#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;

namespace {

/// The back end may have done its part of a trade, or the request may never have reached it.
struct TradesTest : RulesTest {
    using Trade = std::function<void()>;

    BackEnd::Request ask(const Trade& trade) {
        document.table()->set("trades", Value::newList());
        logIn();
        outcome.clear();
        trade();
        return loseAnswer();
    }
    BackEnd::Request loseAnswer() {
        const auto request = backEnd->requests.back();
        backEnd->requests.clear();
        return request;
    }
    void carryOut(const BackEnd::Request& request) {
        document["trades"].list()->push_back(request.params["tradeId"]);
    }
    void startProgramAgain() {
        rules = make<GameManager>();
        KXGEModelContainer::instance().setModel(GameManager::KEY, rules);
        startAgain();
    }
    void levelUp() { rules->levelUpHero("dovan-1", done, failed); }
};

}

TEST_F(TradesTest, ALostAnswerLeavesAllOrNothing) {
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
        const Value nothing = saved();
        trades[i]();
        accept();
        const Value everything = saved();
        EXPECT_FALSE(sameContent(nothing, everything)) << i;

        for (const bool isCarriedOut : {true, false})
            for (const bool isGameAlive : {true, false}) {
                SCOPED_TRACE(i * 100 + isCarriedOut * 10 + isGameAlive);
                const auto request = ask(trades[i]);
                if (isCarriedOut) carryOut(request);
                if (isGameAlive) {
                    request.fail();
                    accept();
                    EXPECT_EQ(outcome, isCarriedOut ? "done" : "serviceError");
                } else {
                    startProgramAgain();
                }
                EXPECT_TRUE(sameContent(saved(), isCarriedOut ? everything : nothing)) << writeJson(saved());
            }
    }
}

TEST_F(TradesTest, WhoTriesAgainPaysOnce) {
    for (const bool isCarriedOut : {true, false}) {
        const auto request = ask([this] { levelUp(); });
        if (isCarriedOut) carryOut(request);
        request.fail();
        loseAnswer().fail(); // the connection is gone
        EXPECT_EQ(std::exchange(outcome, ""), "serviceError");
        levelUp();
        const auto actions = accept();
        EXPECT_EQ(contains(actions, "levelUpHero"), !isCarriedOut);
        EXPECT_EQ(outcome, "done");
        EXPECT_EQ(dovan().currentLevel(), 2);
    }
}

TEST_F(TradesTest, ASaveMeanwhileForgetsNothing) {
    const auto request = ask([this] { levelUp(); });
    savegames->updateSavegame();
    accept();
    EXPECT_EQ(dovan().currentLevel(), 1);
    request.succeed(document);
    EXPECT_THAT(accept(), ElementsAre("save"));
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(dovan().currentLevel(), 2);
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
        trade();
        trade();
        const auto actions = accept();
        EXPECT_EQ(actions.front(), action);
        EXPECT_EQ(std::ranges::count(actions, action), 1) << action;
        EXPECT_EQ(outcome, "donedone") << action;
    }
    logIn();
    levelUp();
    EXPECT_THAT(accept(), ElementsAre("levelUpHero", "save")) << "another wish";
}

TEST_F(TradesTest, WhatIsBeingSoldServesNothingElse) {
    const std::string card = data().pendingHeroes.front()->id();
    data().pendingHeroes.push_back(make<KXGEPendingHeroVO>(dovan().heroTemplate(), 1000));
    rules->sellPendingHeroes(data().pendingHeroes, done, failed);
    rules->addHeroToTemplate(card, done, failed);
    rules->sellPendingHero(card, done, failed);
    EXPECT_EQ(std::exchange(outcome, ""), "notPossibleOperationnotPossibleOperation");
    rules->sellHero("dovan-1", done, failed);
    levelUp();
    EXPECT_EQ(outcome, "notPossibleOperation");
    EXPECT_THAT(accept(), ElementsAre("sellHeroes", "sellHero", "save", "save"));
}

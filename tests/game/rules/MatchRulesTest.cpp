/*
 * Follows a battle from startMatch through recordResult to the request that tells the back end,
 * and breaks it off at different points on the way. A campaign battle stays on record until the
 * back end has answered or refused it, and isPlayingAGame tells whether there is one. restart
 * stands for a new run: it loads the back end's document, and resolveMatchNotEnded deals with what
 * is on record. Further tests cover recovery by the clock, the opening of the other generation and
 * what a mission or chapter demands.
 */
#include "engine/globals/KXGEGameResult.h"
#include "game/catalogue/GlobalConstants.h"
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;

struct MatchRulesTest : RulesTest {
    // Half a point of health per second makes 10 points in the 20 seconds that the first test lets
    // pass at a time.
    MatchRulesTest() {
        global->healthIncreasePerSecond = 0.5;
        global->setExtraParam("id_game_mode", 0);
        global->setExtraParam("mission_type", 0);
        global->setExtraParam("idGenerationSelected", "Vey");
        global->setExtraParam("idCampaignSelected", "vey");
        global->setExtraParam("idActSelected", "vey-1");
        global->setExtraParam("idChapterSelected", "vey-1-2");
        rules->setSelectedHeroes({"dovan-1"}, {}, {}, false);
    }
    int health(const std::string& id) const {
        const auto hero = data().getHero(id);
        return hero ? hero->currentHP() : data().getShip(id)->currentHP();
    }
    // The result is recorded before the request is made, so a run that ends in between still knows
    // who has won.
    void resolve(bool isWinner) {
        rules->recordResult(isWinner);
        rules->resolveGameCampaign("vey", "vey-1", "vey-1-2", isWinner, done, failed);
    }
    /// The program ends, and the next one finds what the device has stored.
    void restart() {
        // What is still open is dropped unanswered, as when the program dies, and the checks that
        // follow see the new run's requests alone.
        backEnd->requests.clear();
        outcome.clear();
        const auto user = make<UserData>();
        user->savegames = Value::newList({document});
        savegames->initFromUserData(user, {});
        rules->resolveMatchNotEnded(done);
    }
};

TEST_F(MatchRulesTest, ABattleFromItsStartToTheBackEndsVerdict) {
    dovan().setCurrentHP(50);
    clock->time += 20'000;
    // Shared with the player's data, so the health that startMatch writes shows up here: 50 and 10
    // more for 20 seconds.
    const auto fighter = data().getHero("dovan-1");
    rules->startMatch(done, failed);
    EXPECT_EQ(outcome, "done");
    EXPECT_EQ(fighter->currentHP(), 60) << "fights with the health that was shown before";
    EXPECT_EQ(health("grathok-1"), 17);
    EXPECT_TRUE(rules->isPlayingAGame());

    clock->time += 20'000;
    rules->updateAllHeroesHealth({}, {});
    EXPECT_EQ(health("dovan-1"), 60) << "nobody recovers in a battle";
    EXPECT_EQ(health("grathok-1"), 27);

    clock->time += 20'000;
    const auto game = make<KXGEGameVO>();
    // The battle's own result of 5 replaces the 60. None of the 40 seconds spent fighting may be
    // added to it later.
    fighter->setCurrentHP(5);
    game->userHeroes = {fighter};
    EXPECT_TRUE(rules->finishMatch(game));
    EXPECT_EQ(health("dovan-1"), 5);
    EXPECT_EQ(health("grathok-1"), 37) << "the others recovered meanwhile";
    EXPECT_EQ(rules->getHeroHealthUpdated("dovan-1"), 5);

    data().seletedGenerationOnStart.clear();
    resolve(true);
    EXPECT_TRUE(backEnd->requests.back().params["dailyRewardType"].isAbsent()) << "no campaign, no type";
    backEnd->requests.clear();
    data().seletedGenerationOnStart = "vey";
    outcome.clear();
    resolve(true);
    const Value params = backEnd->requests.back().params;
    EXPECT_EQ(params["chapterKey"], Value("vey-1-2"));
    EXPECT_EQ(params["isWinner"], Value(1));
    EXPECT_EQ(params["dailyRewardType"], Value("vey"));
    EXPECT_THAT(accept(), ElementsAre("resolveGame", "save"));
    EXPECT_EQ(outcome, "done");
    EXPECT_FALSE(rules->isPlayingAGame());
    EXPECT_FALSE(rules->finishMatch(game));
}

TEST_F(MatchRulesTest, ABattleThatEndedWithTheGameIsLostAndCostsHealth) {
    // The clock stands still in this test, so recovery can't hide a second loss of health. The
    // lost battle takes 7 down to 3 once. After a mere failure the back end is told again, while a
    // refusal takes the battle off the record.
    dovan().setCurrentHP(7);
    rules->startMatch({}, {});
    restart();
    EXPECT_EQ(health("dovan-1"), 3);
    EXPECT_EQ(backEnd->requests.back().params["isWinner"], Value(0));
    backEnd->requests.back().fail();
    EXPECT_EQ(outcome, "done") << "nothing keeps the player from starting";
    EXPECT_GT(rules->getHeroTimeToRecover("dovan-1"), 0) << "who has fought recovers";
    restart();
    EXPECT_EQ(health("dovan-1"), 3) << "it costs that once";
    EXPECT_EQ(backEnd->requests.back().params["isWinner"], Value(0));
    backEnd->requests.back().fail("606.6");
    EXPECT_EQ(outcome, "done");
    EXPECT_FALSE(rules->isPlayingAGame()) << "what is refused will never count";
}

TEST_F(MatchRulesTest, AVictoryThatNeverReachedTheBackEndIsToldAgain) {
    rules->startMatch({}, {});
    resolve(true);
    backEnd->requests.back().fail();
    EXPECT_EQ(outcome, "serviceError");
    EXPECT_TRUE(rules->isPlayingAGame());
    // A repetition has to carry the same trade id. It also has to send the number of completions
    // from before the battle, 0, even though the document loaded below already says 1.
    const Value trade = backEnd->requests.back().params["tradeId"];
    document["campaign"]["vey"]["vey-1"].table()->set("vey-1-2", json("{'numCompleted': 1}"));
    for (int start = 0; start < 2; ++start) { // the first one's request gets lost as well
        restart();
        if (start == 0) backEnd->requests.back().fail();
    }
    EXPECT_EQ(health("dovan-1"), 110);
    EXPECT_EQ(backEnd->requests.back().params["isWinner"], Value(1));
    EXPECT_EQ(backEnd->requests.back().params["numCompleted"], Value(0)) << "the back end has counted it";
    EXPECT_EQ(backEnd->requests.back().params["tradeId"], trade);
    accept();
    EXPECT_EQ(outcome, "done");
}

TEST_F(MatchRulesTest, ALateAnswerLeavesTheNextBattleOnRecord) {
    resolve(true);
    // Belongs to the battle resolved before. Its answer must not take the one started next off the
    // record.
    const auto late = backEnd->requests.front();
    rules->startMatch({}, {});
    late.succeed(document);
    EXPECT_TRUE(rules->isPlayingAGame());
}

TEST_F(MatchRulesTest, AWinCountsOnceWhereverTheGameEnds) {
    // The order counts: the comparisons below let a later end include the steps of the earlier
    // ones.
    enum End { BEFORE_THE_REQUEST, ON_ITS_WAY, BEFORE_THE_ANSWER, BEFORE_THE_SAVE };
    for (const End end : {BEFORE_THE_REQUEST, ON_ITS_WAY, BEFORE_THE_ANSWER, BEFORE_THE_SAVE}) {
        SCOPED_TRACE(end);
        int wins = 0;
        const auto count = [&](const BackEnd::Request& request) { // as the back end does
            // A win counts if the number sent isn't below the wins so far. The first request sends
            // 0 and makes 1 of 0; a repetition sends 0 again, and as that is below 1 it adds
            // nothing.
            if (request.action == "resolveGame" && toInteger(request.params["numCompleted"]) >= wins) ++wins;
            document["campaign"]["vey"]["vey-1"].table()->set("vey-1-2",
                                                              Value::newTable({{"numCompleted", wins}}));
        };
        document["campaign"]["vey"]["vey-1"].table()->remove("vey-1-2");
        logIn();
        rules->startMatch({}, {});
        rules->recordResult(true);
        if (end != BEFORE_THE_REQUEST)
            rules->resolveGameCampaign("vey", "vey-1", "vey-1-2", true, done, failed);
        if (end >= BEFORE_THE_ANSWER) count(backEnd->requests.back());
        if (end == BEFORE_THE_SAVE) backEnd->requests.back().succeed();
        restart();
        while (!backEnd->requests.empty()) {
            const auto request = backEnd->requests.front();
            // Removed before the answer, which may add requests to the list; those are served by
            // the same loop.
            backEnd->requests.erase(backEnd->requests.begin());
            count(request);
            request.succeed(document);
        }
        EXPECT_EQ(wins, 1);
        EXPECT_FALSE(rules->isPlayingAGame());
    }
}

TEST_F(MatchRulesTest, AVersusBattleTellsWhenItsEventIsOver) {
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    global->setExtraParam("id_game_mode", 1);
    const auto nextRival = [this](const std::string& id) {
        document.table()->set("events", json("{'ranking-vey-dock-brawl': {'rival': {'rivalSavegameId': '" +
                                             id + "', 'rivals': []}}}"));
    };
    nextRival("b2");
    restart();
    const auto winButFail = [this](const std::string& code) {
        outcome.clear();
        rules->startMatch({}, {});
        rules->recordResult(true, "vey-dock-brawl");
        rules->resolveGameEventPVP("vey-dock-brawl", true, false, 0, 0, done, failed);
        backEnd->requests.back().fail(code);
    };
    // This code ends the battle and is passed on as it is. The code 1 further down is reported as
    // serviceError and leaves the battle to be told again.
    winButFail("606.12");
    EXPECT_EQ(outcome, "606.12");
    EXPECT_FALSE(rules->isPlayingAGame()) << "who fought may recover";

    winButFail("1");
    EXPECT_EQ(outcome, "serviceError");
    // The back end names a new rival while the old battle is still open, so the repeated request
    // has to take b2 from the record and not from the game just loaded.
    nextRival("c3");
    restart();
    EXPECT_EQ(health("dovan-1"), 110);
    EXPECT_EQ(backEnd->requests.back().params["isWinner"], Value(1)) << "it is told again";
    EXPECT_EQ(backEnd->requests.back().params["rivalSavegameId"], Value("b2")) << "of the one who was beaten";
    EXPECT_EQ(backEnd->requests.back().params["rankingKey"], Value("ranking-vey-dock-brawl"));
    EXPECT_EQ(backEnd->requests.back().params["giveUp"], Value(0));
    accept();

    rules->startMatch({}, {});
    restart();
    EXPECT_THAT(backEnd->requests, IsEmpty()) << "a versus battle that was left counts for nobody";
    EXPECT_EQ(outcome, "done");
}

TEST_F(MatchRulesTest, TheThirdActOpensTheOtherGeneration) {
    const auto campaign = templatesModel->getCampaignById("vey");
    // In a catalogue with fewer than three acts, the last one has to open the other generation.
    const std::size_t needed = std::min<std::size_t>(3, campaign->acts.size());
    // Marks every chapter of the first acts as won in the document, then lets the answer to a
    // resolved battle bring that campaign in.
    const auto win = [&](std::size_t acts) {
        const auto won = std::make_shared<Table>();
        for (std::size_t i = 0; i < acts; ++i) {
            const auto chapters = std::make_shared<Table>();
            for (const auto& chapter : campaign->acts[i]->chapters)
                chapters->set(chapter->id, Value::newTable({{"numCompleted", 1}}));
            won->set(campaign->acts[i]->id, chapters);
        }
        document.table()->set("campaign", Value::newTable({{"vey", won}}));
        resolve(true);
        accept();
    };
    win(needed - 1);
    EXPECT_TRUE(data().generationLocked);
    EXPECT_EQ(rules->dailyRewardType(), "vey");
    win(needed);
    EXPECT_FALSE(data().generationLocked);
    EXPECT_EQ(rules->dailyRewardType(), "default");

    data().generationLocked = true;
    restart();
    EXPECT_FALSE(data().generationLocked) << "the game had ended before it could open";
}

TEST_F(MatchRulesTest, HealthComesBackInWholePoints) {
    global->healthIncreasePerSecond = 0.01;
    // At 0.01 per second a point takes 100 seconds. After 99 nothing is added, yet that time must
    // not be used up, for one more second completes the point.
    clock->time += 99'000;
    rules->updateAllHeroesHealth(done, failed);
    EXPECT_EQ(health("grathok-1"), 7);
    clock->time += 1'000;
    rules->updateAllHeroesHealth(done, failed);
    EXPECT_EQ(health("grathok-1"), 8);
    EXPECT_EQ(solvanteer().currentShield(), 1);
    EXPECT_EQ(health("dovan-1"), 110);
    EXPECT_EQ(outcome, "donedone");
    EXPECT_THAT(backEnd->requests, IsEmpty());

    const auto grathok = data().getHero("grathok-1");
    EXPECT_EQ(rules->getHeroTimeToRecover("grathok-1"), (grathok->maxHP() - 8) * 100);
    EXPECT_EQ(rules->getAllHeroesTimeToRecover(), rules->getHeroTimeToRecover("grathok-1"));
    // A rate that is not a number has to give 0 instead of spreading into the times and increases.
    global->healthIncreasePerSecond = std::nan("");
    EXPECT_EQ(rules->getAllHeroesAndShipsTimeToRecover(), 0);
    EXPECT_EQ(rules->getHeroesHealthIncrease(), 0);
}

TEST_F(MatchRulesTest, AMissionNamesWhatThePlayerStillHasToDo) {
    KXGEChapterTemplate chapter;
    data().selectedHeroesIds = {"dovan-1"};
    const auto required = [&](std::vector<std::string> ids) {
        chapter.requiredHeroesTemplateIDs = std::move(ids);
        return rules->checkChapterRestrictions(chapter);
    };
    EXPECT_EQ(required({}), "restrictionsSatisfied");
    EXPECT_EQ(required({"dovan-1"}), "restrictionsSatisfied");
    EXPECT_EQ(required({"dovan-1", "grathok-1"}), "needsConfigureResources");
    EXPECT_EQ(required({"dovan-1", "tessik-1"}), "needsReserveResources");
    // With several heroes lacking, the one that takes most to get decides: koruma-1 has to be
    // bought, so tessik-1, who alone would ask for the reserve, isn't mentioned.
    EXPECT_EQ(required({"tessik-1", "koruma-1"}), "needsBuyResources");
    chapter.excludedHeroesTemplateIDs = {"dovan-1"};
    EXPECT_EQ(required({}), "needsConfigureResources");
}

TEST_F(MatchRulesTest, AChapterOpensAfterEnoughWins) {
    // The player has won vey-1-1 once, which meets a demand for 1 win and not one for 2. Without
    // progress, a chapter that demands nothing is open and one with demands is closed.
    const auto progress = savegames->saveGame()->getActProgressbyId("vey", "vey-1");
    ChapterTemplate chapter;
    EXPECT_TRUE(GameManager::evalChapterRequisites(nullptr, chapter));
    chapter.unlockRequisites.chapters = {{"vey-1-1", 1}};
    EXPECT_TRUE(GameManager::evalChapterRequisites(progress, chapter));
    EXPECT_FALSE(GameManager::evalChapterRequisites(nullptr, chapter));
    chapter.unlockRequisites.chapters = {{"vey-1-1", 2}};
    EXPECT_FALSE(GameManager::evalChapterRequisites(progress, chapter));
}

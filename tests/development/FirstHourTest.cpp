/*
 * Plays a new player's first steps through the game's own models against the local back end:
 * logging in, winning a mission, spending the reward and coming back later. Each call with
 * callbacks is turned into one text, "ok" or the reason of the failure, so the steps read in
 * sequence. They build on each other, because coins, items and sessions from one step are used by
 * the next. A simulated new start then shows what has really been kept.
 */
#include "LocalBackendTest.h"

#include "engine/models/KXGEAuthModel.h"
#include "game/rules/GlobalModel.h"
#include "platform/runtime/Store.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

struct FirstHourTest : LocalBackendTest {
    using Done = Callback<>;
    using Failed = Callback<std::string>;

    std::shared_ptr<GameManager> rules = make<GameManager>();
    std::shared_ptr<GlobalModel> global = make<GlobalModel>();
    std::shared_ptr<KXGEAuthModel> accounts = make<KXGEAuthModel>();

    // The models are found through the shared container, so they are registered before a test
    // calls them.
    FirstHourTest() {
        auto& container = KXGEModelContainer::instance();
        container.setModel(GameManager::KEY, rules);
        container.setModel(GlobalModel::KEY, global);
        global->healthIncreasePerSecond = 0.05;
    }
    SaveGameVO& game() const { return *savegames->saveGame(); }
    ClientDataVO& data() const { return savegames->clientData(); }

    // The account model is made anew after the restart, so it remembers nobody. A session found
    // afterwards must come from what was stored.
    void startAgain() {
        restart();
        accounts = make<KXGEAuthModel>();
    }
    std::string logIn(const AuthOptions& provider) {
        return outcome([&](Done done, Failed failed) { accounts->login(provider, done, failed); });
    }
    // Three ways lead out: a valid session gives "ok", none gives "logged out", and an error gives
    // its own text.
    std::string checkLogin() {
        return outcome([&](Done done, Failed failed) {
            accounts->checkLogin(
                done, [failed] { failed("logged out"); }, failed);
        });
    }
};

TEST_F(FirstHourTest, AGuestPlaysTheFirstMissionAndSpendsWhatItBrought) {
    ASSERT_EQ(logIn(AnonymousAuthProvider()), "ok");
    EXPECT_FALSE(data().heroes.empty()) << "nobody starts without a crew";
    const auto ships = data().getShipsByGeneration("vey");
    ASSERT_THAT(ships, testing::Not(IsEmpty()));
    rules->selectGenerationOnStart("vey");

    // startMatch() is told nothing about the mission, so the choice is laid down in the extra
    // parameters first.
    global->setExtraParam("id_game_mode", 0);
    global->setExtraParam("mission_type", 1);
    global->setExtraParam("idGenerationSelected", "vey");
    global->setExtraParam("idCampaignSelected", "vey");
    global->setExtraParam("idActSelected", "vey-1");
    global->setExtraParam("idChapterSelected", "vey-1-1");
    EXPECT_EQ(outcome([&](Done done, Failed failed) { rules->startMatch(done, failed); }), "ok");
    EXPECT_THAT(data().currentMatch->selectedHeroIds, ElementsAre(data().getSelectedShip("vey")->id));
    const auto battle = make<KXGEGameVO>();
    battle->userHeroes = {data().getSelectedShip("vey")};
    // The ship comes home damaged, which gives the later healing something to do.
    battle->userHeroes.front()->setCurrentHP(50);
    EXPECT_TRUE(rules->finishMatch(battle));
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  rules->resolveGameCampaign("vey", "vey-1", "vey-1-1", true, done, failed);
              }),
              "ok");
    EXPECT_EQ(game().getNumCompletedChapter("vey", "vey-1", "vey-1-1"), 1);
    EXPECT_FALSE(rules->isPlayingAGame());

    // Read after the chapter is resolved, so the comparison below measures only what collecting
    // the reward brings.
    const int coins = game().basicCoins;
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  rules->consumeRewards(game().rewardsId(), done, failed, "Win");
              }),
              "ok");
    EXPECT_GT(game().basicCoins, coins);
    EXPECT_THAT(game().rewards, IsEmpty());

    // The id is copied and the hero looked up again each time, since answers of the back end may
    // replace the objects.
    const std::string hero = data().heroes.front()->id;
    EXPECT_EQ(outcome([&](Done done, Failed failed) { rules->levelUpHero(hero, done, failed); }), "ok");
    EXPECT_EQ(data().getHero(hero)->currentLevel(), 2);
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  rules->recoverShipsHealth({data().getSelectedShipId("vey")}, done, failed);
              }),
              "ok");
    EXPECT_EQ(game().getItemAmount("item_heal_ship"), 1);

    // A card from the pack may be a hero or a ship, so both lists are counted together: 2 and 1
    // before must give 4 in all.
    const auto cards = data().pendingHeroes.size() + data().pendingShips.size();
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  rules->purchasePacket(templatesModel->getPackById("recruits-basic"), done, failed);
              }),
              "ok");
    ASSERT_THAT(game().packets, SizeIs(1));
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  rules->consumeHeroPacket(game().packets.front(), done, failed);
              }),
              "ok");
    EXPECT_THAT(game().packets, IsEmpty());
    EXPECT_EQ(data().pendingHeroes.size() + data().pendingShips.size(), cards + 1);

    // On the next day, on a new device as far as the client data is concerned
    runtime::Store::open("savegame.json")->clear();
    // The local copy has just been emptied, so the level and the chosen generation below can only
    // come from the back end.
    startAgain();
    EXPECT_EQ(checkLogin(), "ok");
    EXPECT_EQ(data().getHero(hero)->currentLevel(), 2);
    EXPECT_EQ(data().seletedGenerationOnStart, "vey");
}

TEST_F(FirstHourTest, WhoeverLogsInGetsTheirOwnGame) {
    EXPECT_EQ(checkLogin(), "logged out");
    // Nobody has registered yet, so the same credentials that work further down are refused here.
    EXPECT_EQ(logIn(SimpleAuthProvider("mira@example.org", "secret")), "304");
    EXPECT_EQ(outcome([&](Done done, Failed failed) {
                  accounts->registerUser({"Mira", "mira@example.org", "secret"}, done, failed);
              }),
              "ok");
    ASSERT_EQ(logIn(AnonymousAuthProvider()), "ok");
    // A copy, because game() leads to another save game once the account has logged in.
    const std::string guestsGame = game().id;

    // From a guest's session into an account: the next start goes on with the account.
    startAgain();
    ASSERT_EQ(checkLogin(), "ok");
    // Logs in on top of the guest's session without logging out first. The account's session must
    // replace the stored one, which the next start proves.
    ASSERT_EQ(logIn(SimpleAuthProvider("mira@example.org", "secret")), "ok");
    EXPECT_NE(game().id, guestsGame);
    EXPECT_EQ(savegames->currentUser->displayName(), "Mira");
    startAgain();
    EXPECT_EQ(checkLogin(), "ok");
    EXPECT_EQ(savegames->currentUser->displayName(), "Mira");

    // The second round logs out with no session left, and that has to succeed as well.
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(
            outcome([&](Done done, Failed failed) { accounts->logout(done, [failed] { failed(""); }); }),
            "ok");
    EXPECT_EQ(checkLogin(), "logged out");
}

TEST_F(FirstHourTest, ASessionThatTheBackEndRefusesMakesRoomForANewOne) {
    const auto facade = make<AuthFacade>(client);
    // Stores a token that this back end never gave out. The next start must treat it as no
    // session, not as an error, or the player could not get past it.
    facade->setToken("another server's token");
    facade->keepSession();
    startAgain();
    EXPECT_EQ(checkLogin(), "logged out");
    EXPECT_EQ(logIn(AnonymousAuthProvider()), "ok");
    // The new session must also have replaced the refused token in storage, otherwise this start
    // would meet the old one again.
    startAgain();
    EXPECT_EQ(checkLogin(), "ok");
}

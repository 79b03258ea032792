/*
 * Plays log-in, linking and log-out against a back end whose requests the test answers or loses
 * one by one. The token and the game are kept in separate stores, so a change of player has to
 * show in memory, on the device and in the token in use. The constructor brings each test to the
 * same start, a logged-in guest whose game has the id a1.
 */
#include "engine/models/KXGEAuthModel.h"
#include "game/rules/lookups.h"
#include "platform/runtime/Store.h"
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::SizeIs;

namespace {

/// A guest plays, whose session this device has kept.
struct LogInTest : RulesTest {
    const FacebookAuthProvider facebook{"Mira's token"};
    std::shared_ptr<runtime::Store> session = runtime::Store::open("SessionStorage.session");
    std::shared_ptr<KXGEAuthModel> accounts;

    // The token has to be in the store before checkLogin runs, for that is where a kept session is
    // found. The answer ends the log-in, and its outcome is dropped so that a test sees its own.
    LogInTest() {
        session->set("access_token", "the guest's");
        accounts = make<KXGEAuthModel>();
        accounts->checkLogin(done, {}, failed);
        answer(document);
        outcome.clear();
    }
    /// The account's game is a new one, so that its log-in takes as many requests as possible.
    void answer(const Value& game) {
        // Copied and removed before it is answered, as the answer may send the next request, which
        // is then the last in the list.
        const auto request = backEnd->requests.back();
        backEnd->requests.clear();
        if (request.action == "login")
            request.succeed(Value::newTable({{"accessToken", "Mira's"}}));
        else if (request.action == "me")
            request.succeed(Value::newTable(
                {{"user", json("{'providers': []}")}, {"savegames", Value::newList({game})}}));
        else
            request.succeed(game);
    }
    static std::string playerOnDisk() {
        return runtime::Store::open("savegame.json")->get("object")["_id"].text();
    }
};

}

TEST_F(LogInTest, WhereverItBreaksOffTheLastPlayerGoesOn) {
    const Value other =
        json("{'_id': 'b2', 'clientData': {}, 'items': {'hero-slot': 4, 'ship-slot': 2}, 'rewards': ["
             "{'_id': 'r1', 'type': 'default', 'elems': {'heroes': [{'key': 'dovan-1', 'numElems': 1}]}}]}");
    std::vector<std::string> steps;
    // Each round answers one request more than the round before and loses the next. With 0 the
    // first save is lost, with 1 the log-in, and with 4 the last save, after which the change of
    // account succeeds all the same.
    for (std::size_t answered = 0; outcome != "done"; ++answered) {
        ASSERT_LT(answered, 10U);
        outcome.clear();
        accounts->changeAccount(facebook, done, [this] { failed("failed"); });
        for (std::size_t i = 0; i < answered && !backEnd->requests.empty(); ++i)
            answer(i == 0 ? document : other);
        steps.push_back(backEnd->requests.back().action);
        // A lost request may be sent again, so the failures go on until the caller is told.
        while (outcome.empty()) {
            const auto lost = backEnd->requests.back();
            backEnd->requests.clear();
            lost.fail();
        }
        if (outcome == "done") break; // the last save only brings up what the device has
        EXPECT_EQ(outcome, "failed") << steps.back();
        EXPECT_TRUE(isLoggedIn());
        EXPECT_EQ(saveGame().id, "a1") << steps.back();
        EXPECT_EQ(playerOnDisk(), "a1") << steps.back();
        EXPECT_EQ(backEnd->authToken, "the guest's") << steps.back();
        EXPECT_EQ(session->get("access_token"), Value("the guest's")) << steps.back();
    }
    EXPECT_THAT(steps, ElementsAre("save", "login", "me", "consumeRewards", "save"));
    EXPECT_EQ(saveGame().id, "b2");
    EXPECT_EQ(playerOnDisk(), "b2");
    EXPECT_EQ(session->get("access_token"), Value("Mira's"));
}

TEST_F(LogInTest, ALinkWhoseAnswerGotLostIsAskedForAgain) {
    accounts->chooseAccountAndlogin(facebook, AuthProviders::ANONYMOUS, done, failed);
    auto request = backEnd->requests.back();
    request.fail();
    ASSERT_THAT(backEnd->requests, SizeIs(2));
    EXPECT_EQ(backEnd->requests.back().params["chosenAccount"], request.params["chosenAccount"]);
    backEnd->requests.back().succeed(Value::newTable({{"accessToken", "the guest's"}}));
    backEnd->requests.back().fail(); // the game in force is the linked one already
    EXPECT_EQ(outcome, "done");
    EXPECT_TRUE(savegames->currentUser->hasAuthProvider(AuthProviders::FACEBOOK));
}

TEST_F(LogInTest, AnAnswerReachesOnlyWhoAsked) {
    const auto levelUp = [this] {
        rules->levelUpHero("dovan-1", done, failed);
        return backEnd->requests.back();
    };
    // Asked by the first player and left open across the log-out. Its answer comes when the next
    // player is in, and must neither call back nor change that player's hero.
    const auto late = levelUp();
    accounts->logout([] {}, {});
    answer(document);
    EXPECT_EQ(session->get("access_token"), Value(nullptr));

    document.table()->set("_id", "b2");
    startAgain();
    const int level = dovan().currentLevel();
    late.succeed(answerTo(late));
    EXPECT_EQ(outcome, "");
    EXPECT_EQ(dovan().currentLevel(), level);
    EXPECT_EQ(levelUp().action, "levelUpHero") << "the next player doesn't wait for it";
}

TEST_F(LogInTest, EachServerHasItsOwnPlayers) {
    // A new facade is made for each look, so the token comes from the store and not from an
    // earlier facade. The server chosen here stays in force afterwards, also for the log-out
    // below.
    const auto tokenOf = [this](const std::string& server) {
        backEnd->server = server;
        return make<AuthFacade>(getModel<KXGEKestrova>())->token();
    };
    const auto logIn = [this](const std::string& server, const std::string& token) {
        backEnd->server = server;
        const auto facade = make<AuthFacade>(getModel<KXGEKestrova>());
        facade->setToken(token);
        facade->keepSession();
        return facade;
    };
    EXPECT_EQ(tokenOf("a friend's"), "");
    const auto there = logIn("a friend's", "Tom's");
    EXPECT_EQ(tokenOf(""), "the guest's");
    EXPECT_EQ(tokenOf("a friend's"), "Tom's");
    there->logout();
    EXPECT_EQ(tokenOf("a friend's"), "");

    session->remove("server"); // as an older version has left it
    EXPECT_EQ(tokenOf("a friend's"), "the guest's") << "it may belong there";
    // This log-out has to take the token without a server along; otherwise the next look would
    // find it again.
    logIn("a friend's", "the guest's")->logout();
    EXPECT_EQ(tokenOf("a friend's"), "");
}

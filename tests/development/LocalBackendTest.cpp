/*
 * Sends the client's requests to a running local back end and checks the codes, balances and save
 * games that result. Callbacks are folded into one text, "ok" or the failure's code, so that steps
 * can follow each other in order. One test follows sessions through restarts and changes of
 * account, another walks through a chain of actions in which each balance builds on the one
 * before. The rest deal with trouble: requests that arrive after the game has given up, a back end
 * that has ended and a damaged database.
 */
#include "LocalBackendTest.h"

#include "game/catalogue/Constants.h"
#include "game/rules/ModelLoader.h"
#include "kestrova/auth/AuthFacade.h"
#include "platform/runtime/Clock.h"

#include <filesystem>
#include <fstream>

using ::testing::SizeIs;

TEST_F(LocalBackendTest, PlayersLogInAndStayLoggedIn) {
    UserDataPtr user;
    // Leaves the signed-in user in `user`. After a failure it still holds the one from before.
    const auto getUser = [&](AuthFacade& facade) {
        return outcome([&](auto succeed, auto fail) {
            facade.getUser(
                [&, succeed](const UserDataPtr& signedIn) {
                    user = signedIn;
                    succeed();
                },
                fail);
        });
    };
    const auto logIn = [&](AuthFacade& facade, const AuthOptions& provider, const std::string& chosen = "") {
        return outcome([&](auto succeed, auto fail) {
            facade.chooseAccountAndlogin(provider, chosen, succeed,
                                         [fail](const Response& refusal) { fail(refusal.errorCode); });
        });
    };

    // Skips 864'000'000 ms ahead before anyone logs in. If the back end did not follow, the last
    // login below would be off by that much, far more than the 10'000 ms allowed.
    runtime::Clock::skip(10 * 24 * 3'600'000.0);
    auto facade = make<AuthFacade>(client);
    EXPECT_EQ(getUser(*facade), ErrorCode::UNAUTHORIZED_USER);
    EXPECT_EQ(logIn(*facade, AnonymousAuthProvider()), "ok");
    EXPECT_EQ(getUser(*facade), "ok");
    const std::string guest = user->displayName();

    // Without this, the session would not outlast the restart.
    facade->keepSession();
    restart();
    facade = make<AuthFacade>(client);
    EXPECT_EQ(getUser(*facade), "ok");
    EXPECT_EQ(user->displayName(), guest);
    // Logging in with a provider during a guest's session ties it to that guest: the name stays
    // and the provider is added.
    EXPECT_EQ(logIn(*facade, FacebookAuthProvider("a-friend's-token")), "ok");
    EXPECT_EQ(getUser(*facade), "ok");
    EXPECT_EQ(user->displayName(), guest);
    EXPECT_TRUE(user->hasAuthProvider(AuthProviders::FACEBOOK));
    EXPECT_NEAR(user->lastLogin, runtime::Clock::now(), 10'000) << "both live on the same day";

    facade->logout();
    EXPECT_FALSE(facade->hasSession());
    // The password has a space, `&`, `+` and `%`, which mean something in encoded requests and
    // must arrive unchanged.
    const std::string name = "Mira", email = "mira@example.org", password = "moon & stars +1%";
    EXPECT_EQ(outcome([&](auto succeed, auto fail) {
                  facade->registerUser({name, email, password}, succeed,
                                       [fail](const Response& refusal) { fail(refusal.errorCode); });
              }),
              "ok");
    EXPECT_EQ(logIn(*facade, SimpleAuthProvider(email, "guess")), "300");
    EXPECT_EQ(logIn(*facade, SimpleAuthProvider(email, password)), "ok");
    // The token already belongs to the guest, while the registered player is logged in. The login
    // is refused until the caller says which account to choose.
    EXPECT_EQ(logIn(*facade, FacebookAuthProvider("a-friend's-token")), ErrorCode::DUPLICATED_FACEBOOK_USER);
    EXPECT_EQ(logIn(*facade, FacebookAuthProvider("a-friend's-token"), AuthProviders::ANONYMOUS), "ok");
    EXPECT_EQ(getUser(*facade), "ok");
    // After the choice, the session belongs to the registered player and not to the former guest.
    EXPECT_EQ(user->displayName(), name);
}

TEST_F(LocalBackendTest, EveryActionReachesItsRule) {
    using Fail = Callback<std::string>;
    KXGEModelContainer::instance().setModel(GameManager::KEY, make<GameManager>());
    const auto loader = make<ModelLoader>();
    // Takes a pointer to one of the loader's methods, so both loading steps share the same
    // handling of failures.
    const auto load = [&](auto step) {
        return outcome([&](Callback<> succeed, Fail fail) {
            ((*loader).*step)(succeed, [fail] { fail("not loaded"); });
        });
    };
    ASSERT_EQ(load(&ModelLoader::loadAppConfig), "ok");
    // Prices and events below are read from the templates, so these have to be loaded first.
    ASSERT_EQ(load(&ModelLoader::loadTemplates), "ok");
    const auto codeTo = [](const Fail& fail) {
        return [fail](const Response& refusal) { fail(refusal.errorCode); };
    };
    ASSERT_EQ(outcome([&](Callback<> succeed, Fail fail) {
                  const auto open = [=, this](const Value& document) {
                      const auto user = make<UserData>();
                      // The new save game is wrapped in a list of one, the form in which a user's
                      // save games are taken over.
                      user->savegames = Value::newList({document});
                      savegames->initFromUserData(user, succeed, [fail] { fail("not stored"); });
                  };
                  client->user()->registerAnonymousUser(
                      [=, this] { client->savegame()->create(open, codeTo(fail)); }, codeTo(fail));
              }),
              "ok");

    const std::string id = savegames->saveGame()->id;
    const auto events = templatesModel->getEventsPVP();
    // The offset brings the local clock to the time by which the events are judged.
    const double now = runtime::Clock::now() + Constants::SERVER_OFFSET_TIME;
    // Compares each event's state at this moment with "started" and stops at the first match.
    const auto running = std::ranges::find(events, std::string_view(KXGEEventTemplate::STATE_STARTED),
                                           [&](const auto& each) { return each->state(now); });
    ASSERT_NE(running, events.end()) << "there is an event on every day of the week";
    const std::string event = (*running)->id, ranking = (*running)->ranking;
    // The back end pays what the game shows.
    const auto price = [&](const char* unit, int levels) {
        return templatesModel->getHeroTemplateByID(unit)->getCoinValuePerlevel(levels).amount;
    };
    // Running totals: 700 coins after the reward less 40 for the training make 660. Sales add to
    // this and the pack takes 100 away.
    const int afterTheSale = 660 + price("dovan-1", 3);
    const int afterTheCards = afterTheSale + price("dovan-1", 1) + price("ilsena-1", 5);
    const int afterThePack = afterTheCards - 100;
    const auto& game = client->game();
    const auto& purchases = client->purchases();
    Value answer;
    KXGERankingWithTargetVOPtr rows;
    // Stores the result before it reports success, so the answer is complete when outcome()
    // returns.
    const auto keep = [&](const Callback<>& succeed) {
        return [&answer, succeed](const Value& result) {
            answer = result;
            succeed();
        };
    };

    // The rows run from top to bottom on one save game. Coins and premium are the balances after a
    // row, not its price, so a row added or moved changes the numbers of those below it.
    const struct {
        const char* step;
        std::function<void(Callback<>, Fail)> call;
        const char* outcome;
        int coins, premium;
    } steps[] = {
        {"win a chapter",
         [&](auto succeed, auto fail) {
             game->resolveGameCampaign({.savegameId = id,
                                        .campaignId = "vey",
                                        .actId = "vey-1",
                                        .chapterId = "vey-1-1",
                                        .isWinner = true},
                                       succeed, fail);
         },
         "ok", 500, 20},
        {"collect its reward, the day's and the first units",
         [&](auto succeed, auto fail) {
             // Calls the client directly, so the answer has to be put into the save game by hand
             // before the step counts as done.
             client->savegame()->consumeRewards(
                 id, savegames->saveGame()->rewardsId(), clock->time,
                 [=, this](const Response& response) {
                     savegames->updateSavegameFromResponse(response, succeed);
                 },
                 codeTo(fail));
         },
         "ok", 700, 20},
        {"train a hero",
         [&](auto succeed, auto fail) {
             game->levelUpHero({.savegameId = id, .heroId = "dovan-1", .heroNewLevel = 2}, succeed, fail);
         },
         "ok", 660, 20},
        {"evolve one",
         [&](auto succeed, auto fail) {
             // Evolving is paid in premium coins: 20 less 4 leave 16, and the ordinary coins stay.
             game->upgradeHero({.savegameId = id, .heroId = "dovan-1", .heroNewMaxLevelStretch = 8}, succeed,
                               fail);
         },
         "ok", 660, 16},
        {"evolve one without the coins for it",
         [&](auto succeed, auto fail) {
             // The refusal has to leave both balances untouched.
             game->upgradeHero({.savegameId = id, .heroId = "brannor-1", .heroNewMaxLevelStretch = 20},
                               succeed, fail);
         },
         "605.2", 660, 16},
        {"heal two heroes",
         [&](auto succeed, auto fail) {
             game->consumeItem({.savegameId = id, .itemId = "item_heal_hero", .amount = 2}, succeed, fail);
         },
         "ok", 660, 16},
        {"get a kit back",
         [&](auto succeed, auto fail) {
             // Two kits were used and one comes back. The single kit found at the end means that
             // there were two before the healing.
             game->refillItem({.savegameId = id, .itemId = "item_heal_hero", .amount = 1}, succeed, fail);
         },
         "ok", 660, 16},
        {"sell a hero",
         [&](auto succeed, auto fail) {
             game->sellHero({.savegameId = id, .heroId = "dovan-1", .level = 3}, succeed, fail);
         },
         "ok", afterTheSale, 16},
        {"sell two cards",
         [&](auto succeed, auto fail) {
             game->sellHeroes({.savegameId = id, .heroesInfo = {{"dovan-1", 1}, {"ilsena-1", 5}}}, succeed,
                              fail);
         },
         "ok", afterTheCards, 16},
        {"buy a pack",
         [&](auto succeed, auto fail) {
             purchases->purchasePacket({.savegameId = id, .itemId = "recruits-basic"}, succeed, fail);
         },
         "ok", afterThePack, 16},
        {"open it",
         [&](auto succeed, auto fail) {
             // The pack's id is read when the step runs. While the table is being built, the pack
             // has not been bought yet.
             game->consumePacket({.savegameId = id, .packetId = savegames->saveGame()->packets.front()->id},
                                 succeed, fail);
         },
         "ok", afterThePack, 16},
        {"register a receipt",
         [&](auto succeed, auto fail) {
             // The receipt brings 50 premium coins: 16 become 66.
             purchases->purchaseInApp(
                 {.savegameId = id, .inAppItemID = "premium_pack1", .receipt = "paid", .platform = "android"},
                 succeed, fail);
         },
         "ok", afterThePack, 66},
        {"find a rival",
         [&](auto succeed, auto fail) {
             game->getPVPEventRival({.savegameId = id, .eventId = event, .rankingKey = ranking}, succeed,
                                    fail);
         },
         "ok", afterThePack, 66},
        {"beat them",
         [&](auto succeed, auto fail) {
             game->resolveEventPVP(
                 {.savegameId = id, .eventId = event, .isWinner = true, .noDailyReward = true}, succeed,
                 fail);
         },
         "ok", afterThePack, 66},
        {"see where that leads",
         [&](auto succeed, auto fail) {
             // The answer is kept, because the rank in it is compared with the ranking's own at
             // the end.
             game->getEventInfo(id, "eventspvp", event, ranking, keep(succeed), fail);
         },
         "ok", afterThePack, 66},
        {"see the ranking",
         [&](auto succeed, auto fail) {
             client->rankings()->getRankingWithTarget(
                 "eventspvp", id, event, ranking, 20, 10, 5,
                 [&, succeed](const KXGERankingWithTargetVOPtr& result) {
                     rows = result;
                     succeed();
                 },
                 fail);
         },
         "ok", afterThePack, 66},
        {"ask for presents",
         [&](auto succeed, auto fail) {
             client->gifts()->list(AuthProviders::FACEBOOK, [=](const Response& response) {
                 response.success ? succeed() : fail(response.errorCode);
             });
         },
         "ok", afterThePack, 66},
        {"look at an event that isn't there",
         [&](auto succeed, auto fail) {
             // An unknown event has to give an error code and cost nothing.
             game->getEventInfo(id, "eventspvp", "rust", ranking, succeed, fail);
         },
         "500", afterThePack, 66},
    };
    for (const auto& [step, call, expected, coins, premium] : steps) {
        SCOPED_TRACE(step);
        EXPECT_EQ(outcome(call), expected);
        // Brings the save game up to date before the balances are read. This has to work after a
        // refused step too.
        EXPECT_EQ(outcome([&](Callback<> succeed, Fail fail) {
                      savegames->updateSavegame(succeed, [fail] { fail("not saved"); });
                  }),
                  "ok");
        EXPECT_EQ(savegames->saveGame()->basicCoins, coins);
        EXPECT_EQ(savegames->saveGame()->premiumCoins, premium);
    }
    EXPECT_EQ(savegames->saveGame()->getItemAmount("item_heal_hero"), 1);
    EXPECT_EQ(savegames->saveGame()->getEventProgressById(event)->rankingPoints, 10);
    ASSERT_TRUE(rows);
    // Two different requests have to agree on the player's rank.
    EXPECT_EQ(rows->actualRanking.userRanking->rank, answer["userRank"].number());
    EXPECT_THAT(rows->topRanking, SizeIs(5));
}

namespace {

/// Its answers get lost, and the requests arrive later than the game waits.
struct SlowLine : ServiceRequest {
    using ServiceRequest::ServiceRequest;

    // Only the action named here is held back; others pass straight through.
    std::string slowAction;
    std::vector<std::function<void(Callback<>)>> onTheirWay;

    void load(const std::string& section, const std::string& action, Callback<Response> handler,
              const Value& data, const Value& outParams) override {
        if (action != slowAction) return ServiceRequest::load(section, action, handler, data, outParams);
        // Keeps the complete request for later. When it is finally sent, its answer is dropped and
        // the caller learns only that it has arrived.
        onTheirWay.push_back([=, this](const Callback<>& onArrived) {
            ServiceRequest::load(
                section, action, [onArrived] { onArrived(); }, data, outParams);
        });
        // The game hears of the failure at once, before the back end has seen anything.
        handler({.errorCode = ErrorCode::TRANSFER_ERROR});
    }
};

}

TEST_F(LocalBackendTest, WhatArrivesLateIsNeverPaid) {
    // Client, save games and rules are all made anew and registered in this order, so that their
    // requests go through the slow line.
    const auto line = make<SlowLine>(Constants::KESTROVA_PROYECT, Constants::KESTROVA_PRIVATE_KEY(),
                                     Constants::KESTROVA_URL(), Constants::KESTROVA_VERSION);
    client = make<KXGEKestrova>(line);
    KXGEModelContainer::instance().setModel(Kestrova::KEY, client);
    savegames = make<SavegameModel>();
    KXGEModelContainer::instance().setModel(SavegameModel::KEY, savegames);
    const auto rules = make<GameManager>();
    KXGEModelContainer::instance().setModel(GameManager::KEY, rules);
    ASSERT_EQ(
        outcome([&](Callback<> succeed, Callback<std::string> fail) {
            client->user()->registerAnonymousUser(
                [=, this] { savegames->initFromUserData(make<UserData>(), succeed, [fail] { fail(""); }); },
                [fail] { fail(""); });
        }),
        "ok");
    const auto levelUp = [&] {
        return outcome([&](auto succeed, auto fail) { rules->levelUpHero("dovan-1", succeed, fail); });
    };
    // Sends the first waiting request and empties the list, so the next pass starts without
    // leftovers. At least one must be waiting.
    const auto arrive = [&] {
        return outcome(
            [&](Callback<> succeed, auto) { std::exchange(line->onTheirWay, {}).front()(succeed); });
    };
    // Fetches the save game first, so the level and the coins are those of the back end and not a
    // local guess.
    const auto levelAndCoins = [&] {
        outcome([&](Callback<> succeed, auto) { savegames->updateSavegame(succeed); });
        return std::pair(savegames->clientData().getHero("dovan-1")->currentLevel(),
                         savegames->saveGame()->basicCoins);
    };
    const auto before = levelAndCoins();
    // In the first pass the player gives up: nothing has changed, and the late request must not
    // change it either. In the second they ask again and it works: one level is paid for, and the
    // late request must not add another.
    for (const bool asksAgain : {false, true}) {
        line->slowAction = "levelUpHero";
        EXPECT_EQ(levelUp(), "serviceError");
        // Cleared so that the second attempt gets through.
        line->slowAction.clear();
        if (asksAgain) {
            EXPECT_EQ(levelUp(), "ok");
        }
        const auto then = levelAndCoins();
        // `before` is taken once for both passes, which works because the first must leave
        // everything as it was.
        EXPECT_EQ(then == before, !asksAgain);
        EXPECT_EQ(arrive(), "ok");
        EXPECT_EQ(levelAndCoins(), then);
    }
}

TEST_F(LocalBackendTest, IsStartedAgainWhenItHasEnded) {
    const auto logIn = [this] {
        return outcome([&](auto succeed, auto fail) {
            client->user()->registerAnonymousUser(
                succeed, [fail](const Response& refusal) { fail(refusal.errorCode); });
        });
    };
    EXPECT_EQ(logIn(), "ok");
    backend.kill();
    constexpr double PATIENCE = 10'000;
    const double end = runtime::Clock::exactTicks() + PATIENCE;
    std::string answer;
    // The first requests may fail while the back end is coming up again, so the login is repeated
    // for up to ten seconds of real time.
    while (answer != "ok" && runtime::Clock::exactTicks() < end)
        answer = logIn();
    EXPECT_EQ(answer, "ok");
}

TEST_F(LocalBackendTest, TellsWhyItCanNotStart) {
    const std::string folder = application->options().storageFolder + "/backend/";
    // SQLite could take pages from a leftover write-ahead log, so these files go first and the
    // damaged main file alone decides.
    for (const char* rest : {"backend.sqlite-wal", "backend.sqlite-shm"})
        std::filesystem::remove(folder + rest);
    // Opening the file this way empties it. 5000 times "x" has no SQLite header, so it can't be
    // read as a database.
    std::ofstream(folder + "backend.sqlite") << std::string(5000, 'x');
    try {
        LocalBackend second(*application);
        // Reached only if the constructor does not throw. The message must name the file and tell
        // the player what to do with it.
        FAIL() << "the database is damaged";
    } catch (const Error& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr(folder + "backend.sqlite"));
        EXPECT_THAT(error.what(), testing::HasSubstr("moved away"));
    }
}

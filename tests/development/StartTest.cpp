/*
 * Starts the whole program over and over on one storage folder and checks, as screen id and popup,
 * where the player ends up: after failures of network or save, after logging in and out, and after
 * time away. A test calls start(), then often logIn() or an event of AccountEvents, then seen(),
 * which steps the game for twenty seconds before it reads the screen. The folder outlives start(),
 * so what one start stores is there for the next, until forgetPlayer() clears the save and the
 * session.
 */
#include "engine/models/KXGEAuthModel.h"
#include "engine/server/KXGEKestrova.h"
#include "game/base/PreloadingErrorPopup.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "game/rules/lookups.h"
#include "platform/runtime/Clock.h"
#include "platform/runtime/Store.h"
#include "platform/runtime/services/SocialLogin.h"
#include "tests/development/ProgramTest.h"

struct StartTest : ProgramTest {
    // Steps one millisecond at a time until the login answers, for at most 5000 steps. The result
    // is "ok", the error code, or an empty string if no answer came, so callers compare it with
    // "ok".
    std::string logIn() {
        std::string outcome;
        getModel<KXGEAuthModel>()->login(
            AnonymousAuthProvider(), [&] { outcome = "ok"; },
            [&](const std::string& code) { outcome = code; });
        for (int i = 0; i < 5000 && outcome.empty(); ++i)
            application->step(1);
        return outcome;
    }
    static std::shared_ptr<runtime::Store> store(const char* name) { return runtime::Store::open(name); }
    // Makes the player unknown to this device. Only these two stores are emptied; others, such as
    // runTimes, keep their content.
    static void forgetPlayer() {
        for (const char* kept : {"savegame.json", "SessionStorage.session"})
            store(kept)->clear();
    }
};

TEST_F(StartTest, EveryStartEndsInTheMainMenuOrWithAWayOn) {
    EXPECT_EQ(start(), "MAIN_MENU PopupLogin");
    ASSERT_EQ(logIn(), "ok");
    EXPECT_EQ(start(), "MAIN_MENU PopupSelectCampaign");
    // The count is kept in the folder, so the two calls of start() so far make 2.
    EXPECT_EQ(store("runTimes")->get("object"), Value(2));

    EXPECT_EQ(start([] { runtime::Settings::set("APP_CONFIG_PROD_URL", "http://127.0.0.1:1/config"); }),
              "unknown PreloadingErrorPopup")
        << "without a network";
    EXPECT_EQ(start([] { runtime::Settings::set("KESTROVA_URL", "http://127.0.0.1:1"); }),
              "unknown PreloadingErrorPopup")
        << "with a dead back end";
    // The working address has to be copied to the fallback before the dead one overwrites it.
    const auto moveToSecondAddress = [] {
        runtime::Settings::set("KESTROVA_FALLBACK_URL", runtime::Settings::get("KESTROVA_URL"));
        runtime::Settings::set("KESTROVA_URL", "http://127.0.0.1:1");
    };
    EXPECT_EQ(start(moveToSecondAddress), "MAIN_MENU PopupSelectCampaign") << "a second back end serves";
    // Emptied by hand, so that the next starts have to do with one address again.
    runtime::Settings::set("KESTROVA_FALLBACK_URL", {});

    // Puts a number where heroes belong and plain text for ships and currentMatch, then stores the
    // save under its old key. The start must still reach the choice of a campaign.
    const auto breakSave = [] {
        const Value save = store("savegame.json")->get("object");
        save.table()->set("clientData",
                          Value::newTable({{"heroes", 5}, {"ships", "many"}, {"currentMatch", "x"}}));
        store("savegame.json")->set("object", save);
    };
    EXPECT_EQ(start(breakSave), "MAIN_MENU PopupSelectCampaign") << "with a broken save";

    EXPECT_EQ(start([] { store("SessionStorage.session")->set("access_token", "forged"); }),
              "MAIN_MENU PopupLogin")
        << "with a refused token";
}

TEST_F(StartTest, WhoLogsInOrOutIsLedWhereTheyBelong) {
    struct Facebook : runtime::SocialLogin {
        bool isSupported() const override { return true; }
        // Answers within the call itself and with the same token each time, so a second device
        // logs in to the same account.
        void createSession(const std::vector<std::string>&, bool, bool) override {
            dispatchEvent("facebookapi:session:opened", false, Value::newTable({{"accessToken", "Mira's"}}));
        }
    };
    const auto install = [] { runtime::replaceService<runtime::SocialLogin>(make<Facebook>()); };
    const auto ask = [this](const char* event, const Value& data = {}) {
        AccountEvents::ask(event, data);
        return seen();
    };
    ASSERT_EQ(start(install), "MAIN_MENU PopupLogin");
    EXPECT_EQ(ask(AccountEvents::EVENT_FACEBOOK), "MAIN_MENU PopupSelectCampaign");
    // The popup is removed first, so that seen() tells of the screen alone. The event goes through
    // AccountEvents and needs no open popup.
    KXGEPopupManager::get().disposeAll();
    const std::string firstStep = ask(AccountEvents::EVENT_CAMPAIGN_SELECTED, "vey");
    EXPECT_EQ(firstStep, "scenes");

    // start() runs this after making the application and before making the game, so the game meets
    // the fake login and the emptied stores from its first step.
    const auto takeNewDevice = [&] {
        install();
        forgetPlayer();
    };
    ASSERT_EQ(start(takeNewDevice), "MAIN_MENU PopupLogin");
    // The account already has its campaign, so the new device goes straight to the scenes, without
    // PopupSelectCampaign.
    EXPECT_EQ(ask(AccountEvents::EVENT_FACEBOOK), firstStep) << "the first session goes on";
    EXPECT_EQ(ask(AccountEvents::EVENT_LOGOUT_FACEBOOK), "MAIN_MENU PopupLogin");
    EXPECT_FALSE(getModel<ScreenManager>()->back()) << "into the game of who has left";
}

TEST_F(StartTest, ComingBackAfterAWhileBringsEverythingUpToDateOnce) {
    struct Counting : MainController {
        int runs = 0;
        bool isAnswered = true;

        // Counts before it decides, so a run that is left without an answer is counted too. In
        // that case neither callback is called, and the routine stays unfinished for its caller.
        void activateApplicationRoutine(Callback<> success, Callback<> error) override {
            ++runs;
            if (isAnswered) MainController::activateApplicationRoutine(success, error);
        }
    };
    const auto root = make<Counting>();
    // Goes away for the given time, comes back, and gives the number of runs that this return
    // caused. The cases below show that the limit itself isn't enough: 10 seconds give 0 runs,
    // 10.1 give 1.
    const auto runsAfter = [&](double secondsAway, const Callback<>& meanwhile = {}) {
        const int before = root->runs;
        application->setActive(false);
        application->step(secondsAway * 1000);
        meanwhile();
        application->setActive(true);
        application->step(100);
        return root->runs - before;
    };
    start({}, [root] { return root; });
    EXPECT_EQ(runsAfter(20), 0) << "nobody is logged in";
    ASSERT_EQ(logIn(), "ok");
    EXPECT_EQ(runsAfter(10), 0);
    EXPECT_EQ(runsAfter(10.1), 1);
    // Moves the clock by an hour while the application is stepped by one second only, so the
    // expected run can come only from the clock.
    const auto sleep = [] { runtime::Clock::setNow(runtime::Clock::now() + 3'600'000); };
    EXPECT_EQ(runsAfter(1, sleep), 1) << "a device that sleeps counts no time of its own";
    // Gives the earlier run time to finish; one still open would suppress the run that is expected
    // next.
    seen();
    root->isAnswered = false;
    EXPECT_EQ(runsAfter(11), 1);
    EXPECT_EQ(runsAfter(11), 0) << "the first is still at it";
}

TEST_F(StartTest, WhatTheReturnHasAskedForEndsWithARetry) {
    struct Root : MainController {
        using MainController::start; // as RETRY does
    };
    const auto root = make<Root>();
    start({}, [root] { return root; });
    ASSERT_EQ(logIn(), "ok");
    application->setActive(false);
    application->step(11'000);
    application->setActive(true);
    // No step lies between the return and this call, so the routine of the return, due after 11
    // seconds away, is still open when the new start begins.
    root->start();
    EXPECT_EQ(seen(), "MAIN_MENU PopupSelectCampaign");
}

TEST_F(StartTest, TheStoryThatWasChosenOnAnotherDeviceGoesOn) {
    const auto chooseElsewhere = [&] {
        const auto& own = *getModel<KXGEKestrova>()->serviceRequest();
        // A second client of the same account: it takes over the player's token below, but signs
        // the save with its own client id.
        const auto requests =
            make<ServiceRequest>(Constants::KESTROVA_PROYECT, Constants::KESTROVA_PRIVATE_KEY(), own.apiURL,
                                 Constants::KESTROVA_VERSION);
        requests->authToken = own.authToken;
        // The copy keeps the edits below apart from this device's own save.
        const Value document = deepCopy(store("savegame.json")->get("object"));
        const auto data = document["clientData"].table();
        data->set("seletedGenerationOnStart", "zor");
        data->set("saveId", requests->client);
        // One more than this device has counted, so the document passes for the later save: a
        // count of 3 here is sent as 4.
        data->set("saves", toInteger(data->get("saves")) + 1);
        make<Kestrova>(requests)->savegame()->save(saveGame().id, document, {}, {});
        EXPECT_EQ(seen(), "MAIN_MENU PopupSelectCampaign");
    };
    // The two ways to learn of the other device: a return after 11 seconds, or a choice of vey
    // that comes too late. In both zor stands, but the late choice ends in PopupInfo instead of
    // the scenes.
    for (const bool comesBack : {true, false}) {
        start(forgetPlayer);
        AccountEvents::ask(AccountEvents::EVENT_LOGIN_AS_GUEST);
        ASSERT_EQ(seen(), "MAIN_MENU PopupSelectCampaign");
        chooseElsewhere();
        if (comesBack) {
            application->setActive(false);
            application->step(11'000);
            application->setActive(true);
        } else {
            KXGEPopupManager::get().disposeAll();
            AccountEvents::ask(AccountEvents::EVENT_CAMPAIGN_SELECTED, "vey");
        }
        EXPECT_EQ(seen(), comesBack ? "scenes" : "MAIN_MENU PopupInfo");
        EXPECT_EQ(clientData().seletedGenerationOnStart, "zor");
    }
}

TEST_F(StartTest, AGameThatStaysOpenOverASundayFindsTheNewEvents) {
    start();
    ASSERT_EQ(logIn(), "ok");
    gameManager().selectGenerationOnStart("vey");
    // Dates of 0 put the events in the past, and the check proves that none is left. What is
    // available after a return was therefore brought by that return.
    const auto endAll = [] {
        for (const auto& event : templates().getEventsPVP())
            event->initDate = event->endDate = 0;
        EXPECT_TRUE(gameManager().eventsAvailables().empty());
    };
    const auto comeBack = [&] {
        endAll();
        application->setActive(false);
        application->step(11'000);
        application->setActive(true);
        return seen();
    };
    comeBack();
    EXPECT_FALSE(gameManager().eventsAvailables().empty());

    KXGEPopupManager::get().disposeAll(); // the question for an account
    getModel<ScreenManager>()->showScreen(
        ScreensIds::VERSUS, {.extraParams = std::make_shared<Table>(
                                 Table{{GlobalConstants::VERSUS_ID, templates().getEventsPVP()[0]->id}})});
    ASSERT_EQ(seen(), "versus");
    EXPECT_EQ(comeBack(), "versus PopupInfo") << "the next week's event isn't the one that was chosen";

    endAll();
    // Both calls are made before the next step, so the second overlaps the first, and still
    // neither callback may be lost.
    int answers = 0;
    for (int i = 0; i < 2; ++i) // the player asks while the game does
        gameManager().updateEventsPVP([&] { ++answers; });
    seen();
    EXPECT_EQ(answers, 2);
    EXPECT_FALSE(gameManager().eventsAvailables().empty());
}

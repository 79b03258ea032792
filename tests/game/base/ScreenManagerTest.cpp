/*
 * Checks the screen manager from a request to the shown screen: the order of its steps, the lock
 * on input, failures, the way back, popups, the back key and long requests. The test screens write
 * what happens to them into one shared list, which lets a test compare whole sequences. They also
 * carry group tags, since going back can leave a single screen or a whole group. A change takes
 * time, so tests that look into the middle of one call showScreen directly and run the clock
 * themselves.
 */
#include "engine/globals/KXGEScreensTags.h"
#include "engine/screens/ScreenControllerMVC.h"
#include "game/base/BaseScreenView.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/text/TextFormat.h"
#include "tests/game/base/ScreensTest.h"
#include "utils/debug/Debugger.h"

using testing::ElementsAre, testing::HasSubstr;

namespace {

std::vector<std::string> steps; // of all screens

struct TestView : BaseScreenView {
    void loadAssets(Callback<> success, Callback<> error) override {
        steps.push_back("assets");
        BaseScreenView::loadAssets(success, error);
    }
    void drawInitialUI() override { steps.push_back("widgets"); }
    void updateUI() override { steps.push_back("content"); }
    void onAnimationFinished() override { steps.push_back("entered"); }
    void onDispose() override {
        steps.push_back("gone");
        BaseScreenView::onDispose();
    }
    using BaseScreenView::scrollToItemPosition;
};

struct TestScreen : ScreenControllerMVC {
    explicit TestScreen(std::string group = UNKNOWN_TAG) { tag = std::move(group); }
    KXGEScreenViewPtr createView() override { return make<TestView>(); }
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return make<ScreenModelMVC>(); }
    void initModelWithTemplateModel() override { steps.push_back("model"); }
};

struct MainMenu : TestScreen {
    MainMenu() : TestScreen("MAIN_MENU") { hasBackBtn = false; }
};
struct Map : TestScreen {};
// Mission, battle and rewards carry one tag, so going back with that tag passes all three at once.
struct Mission : TestScreen {
    Mission() : TestScreen("fight_screen") {}
};
struct Battle : TestScreen {
    Battle() : TestScreen("fight_screen") {}
};
struct Rewards : TestScreen {
    Rewards() : TestScreen("fight_screen") {}
};

/// About a ship that may have been sold.
struct Ship : TestScreen {
    bool hasSubject() const override { return !extraParams->has("isSold"); }
};

/// Its button leaves the whole group.
struct GroupScreen : TestScreen {
    GroupScreen() : TestScreen("ranking_rewards") {}
    // The tag makes the difference to a plain back(), which leaves one screen. The back key does
    // not come through here, as the test of both ways shows.
    void onBackBtn(const TablePtr&) override { getModel<KXGEScreenManager>()->back(tag); }
};
struct Ranking : GroupScreen {};
struct RewardTable : GroupScreen {};

/// Fails where its parameter says.
struct Broken : TestScreen {
    struct View : TestView {
        std::string place;
        void loadAssets(Callback<> success, Callback<> error) override {
            // Loading fails by its callback, the other places fail by an exception, so both kinds
            // of failure are covered.
            place == "assets" ? error() : success();
        }
        void drawInitialUI() override { check("widgets"); }
        void onAnimationFinished() override { check("end"); }
        void check(const std::string& step) const {
            if (place == step) throw Error("broken on purpose");
        }
    };
    KXGEScreenViewPtr createView() override {
        const auto view = make<View>();
        view->place = extraParams->get("place").text();
        return view;
    }
    void initModelWithExtraParams() override { std::static_pointer_cast<View>(view())->check("model"); }
};

// Lives outside the screen, because the manager creates the screen by itself and the test has to
// reach the switch between two attempts.
bool isOnline = true;
struct OfflineMenu : MainMenu {
    void runSynchronousProcess(Callback<> success, Callback<> error) override {
        isOnline ? success() : error();
    }
};

struct ClosablePopup : KXGEPopupBase {
    bool hasExit = true;
    bool showExit() const override { return hasExit; }
};

struct ScreenManagerTest : ScreensTest {
    ScreenManagerTest() {
        screens->addScreen<MainMenu>(KXGEScreensTags::MAIN_MENU);
        screens->addScreen<Map>("map");
        screens->addScreen<Mission>("mission");
        screens->addScreen<Battle>("battle");
        screens->addScreen<Rewards>("rewards");
        screens->addScreen<Broken>("broken");
        // The list outlives a test, so each one starts by emptying it.
        steps.clear();
    }
};

}

TEST_F(ScreenManagerTest, TheOldScreenLeavesBeforeTheNewOneIsMadeReady) {
    // The data of these events is the tag, not the id under which a screen was added: the mission
    // turns up below as fight_screen.
    for (const char* type : {ScreenManager::SCREEN_LOAD_EVENT, ScreenManager::SCREEN_LOADED_EVENT,
                             ScreenManager::SCREEN_SHOWN_EVENT, ScreenManager::SCREEN_REMOVE_EVENT,
                             ScreenManager::SCREEN_REMOVED_EVENT})
        screens->addEventListener(
            type, screens.get(), [](Event& event) { steps.push_back(event.type + " " + event.data.text()); });
    show("MAIN_MENU");
    EXPECT_THAT(steps, ElementsAre("screenLoad MAIN_MENU", "model", "assets", "widgets", "content",
                                   "screenLoaded MAIN_MENU", "entered", "screenShown MAIN_MENU"));
    const std::weak_ptr screen = screens->currentScreen();
    const std::weak_ptr view = screen.lock()->view();
    steps.clear();
    show("mission");
    EXPECT_TRUE(screen.expired() && view.expired()) << "nothing keeps what has left";
    // The old screen is removed and disposed of before the new model and assets are made, while
    // screenRemoved comes after the new one is shown. In between, a second screenLoad is sent that
    // carries the old screen's tag.
    EXPECT_THAT(steps, ElementsAre("screenLoad fight_screen", "screenRemove MAIN_MENU", "gone",
                                   "screenLoad MAIN_MENU", "model", "assets", "widgets", "content",
                                   "screenLoaded fight_screen", "entered", "screenShown fight_screen",
                                   "screenRemoved MAIN_MENU"));
    EXPECT_EQ(application->stage()->frameRate(), 60);
}

TEST_F(ScreenManagerTest, NothingTakesInputWhileScreensChange) {
    show("map");
    const auto leaving = screens->currentScreen()->view();
    screens->showScreen("mission");
    EXPECT_FALSE(leaving->touchable());
    screens->showScreen("battle");
    EXPECT_FALSE(screens->back());
    // Goes on until the new view is on stage, but no further, to look at the moment between its
    // arrival and the end of its entry.
    while (!screens->newScreen()->view() || !screens->newScreen()->view()->isOnStage())
        run(0.05);
    EXPECT_FALSE(root->touchable()) << "the entry animation runs";
    run();
    EXPECT_TRUE(root->touchable());
    EXPECT_EQ(shown(), "mission") << "what was asked for meanwhile is left out";

    screens->showScreen("map");
    // Unlike the plain request for the battle above, one with refreshCurrentScreen is kept and
    // carried out after the running change. Four seconds leave time for both.
    screens->showScreen("MAIN_MENU", {.refreshCurrentScreen = true});
    run(4);
    EXPECT_EQ(shown(), "MAIN_MENU") << "a refresh follows";
}

TEST_F(ScreenManagerTest, AScreenThatFailsLeadsToTheMainMenu) {
    for (const char* place : {"model", "assets", "widgets", "end"}) {
        show("map");
        show("broken", {.extraParams = std::make_shared<Table>(Table{{"place", place}})});
        run();
        EXPECT_EQ(shown(), "MAIN_MENU") << place;
        EXPECT_TRUE(root->touchable()) << place;
        EXPECT_EQ(screens->history().size(), 1U) << place;
        EXPECT_THAT(Debugger::log(), HasSubstr("Broken could not be shown")) << place;
        // Otherwise the message of this round would satisfy the check of the next.
        Debugger::clearLog();
    }
    // An unknown id throws to the caller and must leave navigation usable, since no change follows
    // that would free it again.
    EXPECT_THROW(screens->showScreen("nowhere"), Error);
    EXPECT_TRUE(screens->navigationEnabled());
}

TEST_F(ScreenManagerTest, AFailedSaveOnTheWayOutLeadsToTheMainMenuToo) {
    addPlayer();
    show("map");
    const auto map = screens->currentScreen();
    // Asks for a save before the screen leaves. That save fails here, and the change must neither
    // hang nor leave the old view on stage.
    map->needsUpdateSavegameOnExit = true;
    show("mission");
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");
    EXPECT_FALSE(map->view()->isOnStage());
}

TEST_F(ScreenManagerTest, WhenTheMainMenuFailsThePlayerTriesAgain) {
    screens->addScreen<OfflineMenu>(KXGEScreensTags::MAIN_MENU);
    isOnline = false;
    show("MAIN_MENU");
    EXPECT_EQ(screens->currentScreen(), nullptr);
    isOnline = true;
    run();
    EXPECT_EQ(screens->currentScreen(), nullptr);
    // Being online again was not enough: the manager waits for a tap on this point, in the middle
    // of the 640 wide stage at 568 + 80 = 648.
    const Point retry{320, 1136 / 2.0 + 80};
    touch(Phase::BEGAN, retry);
    touch(Phase::ENDED, retry);
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");
}

TEST_F(ScreenManagerTest, TheWayBack) {
    struct Shown {
        std::string id;
        bool historyEnabled = true;
    };
    struct Case {
        std::vector<Shown> way;
        std::string tag, expected;
    };
    // A row lists the screens in the order they are opened, the tag given to back and the screen
    // expected then. Rows three and four differ in how the last screen is opened: from a mission
    // with history the player returns to the map, from a battle without it to the main menu.
    const Case cases[] = {
        {{{"MAIN_MENU"}, {"map"}, {"mission"}}, "", "map"},
        {{{"MAIN_MENU"}, {"map"}, {"mission"}, {"battle", false}, {"rewards", false}}, "fight_screen", "map"},
        {{{"MAIN_MENU"}, {"map", false}, {"mission"}}, "", "map"},
        {{{"MAIN_MENU"}, {"map", false}, {"battle", false}}, "", "MAIN_MENU"},
        {{{"mission"}, {"battle"}}, "fight_screen", "battle"}, // there is no other group to go to
        {{{"map"}}, "", "map"},
    };
    for (const auto& [way, tag, expected] : cases) {
        screens->history().clear();
        for (const Shown& screen : way)
            show(screen.id, {.historyEnabled = screen.historyEnabled, .refreshCurrentScreen = true});
        const bool isBack = screens->back(tag);
        run();
        EXPECT_EQ(shown(), expected) << way.back().id;
        // The result must be false where back() leads nowhere, as in the last two rows, where the
        // shown screen stays.
        EXPECT_EQ(isBack, way.back().id != expected) << way.back().id;
    }
}

TEST_F(ScreenManagerTest, AScreenWithoutItsSubjectIsPassedOver) {
    screens->addScreen<Ship>("ship");
    for (const char* id : {"MAIN_MENU", "map", "ship"})
        show(id);
    const auto ship = screens->currentScreen();
    show("mission");
    // The way back holds the same parameter table as this controller, so the change reaches a
    // screen that has already left.
    ship->extraParams->set("isSold", true);
    screens->back();
    run();
    EXPECT_EQ(shown(), "map");
    screens->back();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU") << "nothing of it stays on the way";

    show("map");
    show("ship", {.extraParams = ship->extraParams});
    EXPECT_EQ(shown(), "map") << "who is led on returns";
    screens->back();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU") << "and keeps the way back";
    show("map");
    show("ship");
    screens->currentScreen()->extraParams->set("isSold", true);
    // The way is now main menu, map, ship, map. Going back drops the sold ship and then meets
    // another map, which would look like no step at all, so it goes on to the main menu.
    show("map");
    screens->back();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU") << "the map below the ship is what the player leaves";
}

TEST_F(ScreenManagerTest, TheWayBackCanBePreparedAndShortened) {
    screens->addScreenToHistory(KXGEScreensTags::MAIN_MENU);
    show("mission");
    show("map");
    screens->history().removeAllScreenTags("fight_screen");
    EXPECT_TRUE(screens->back());
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");

    show("map");
    screens->history().clear();
    screens->addScreenToHistory(KXGEScreensTags::MAIN_MENU);
    show("map", {.refreshCurrentScreen = true});
    EXPECT_TRUE(screens->back()) << "the new start leads to the kind of screen that is shown already";
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");

    screens->showScreen("map");
    screens->showScreen("battle", {.refreshCurrentScreen = true});
    run(4);
    EXPECT_EQ(shown(), "battle");
    screens->back();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU") << "nobody has seen the map";
}

TEST_F(ScreenManagerTest, AScreenComesBackWithItsParametersAndAResult) {
    const auto bundle = make<ScreenBundleMVC>("map");
    bundle->options.extraParams = std::make_shared<Table>(Table{{"act", 3}});
    bundle->globalParams.set("idActSelected", "act-3");
    show("MAIN_MENU");
    screens->showScreenByBundleMVC(bundle);
    run();
    EXPECT_EQ(getModel<GlobalModel>()->getExtraParam("idActSelected").text(), "act-3");
    screens->currentScreen()->extraParams->set("scrolled", 40);
    show("mission");
    screens->currentScreen()->onBackBtn(
        std::make_shared<Table>(Table{{ScreenControllerMVC::RESULT_ACTION_ID, 2}}));
    run();
    const auto map = std::static_pointer_cast<ScreenControllerMVC>(screens->currentScreen());
    EXPECT_EQ(map->extraParams->get("act").number(), 3);
    EXPECT_EQ(map->extraParams->get("scrolled").number(), 40);
    EXPECT_EQ(map->model()->resultActionId, 2);

    screens->reloadCurrentScreen();
    run();
    // The old map is still held here, so the new one cannot have its address by chance. The reload
    // empties the parameters but keeps both entries of the way, main menu and map.
    EXPECT_NE(screens->currentScreen(), map);
    EXPECT_TRUE(screens->currentScreen()->extraParams->empty());
    EXPECT_EQ(screens->history().size(), 2U);
}

TEST_F(ScreenManagerTest, TheBackKeyClosesThePopupFirst) {
    show("MAIN_MENU");
    show("map");
    const auto popup = make<ClosablePopup>();
    // A popup without an exit swallows the key and stays. With an exit, the next press closes it
    // and starts no screen change, which the enabled navigation proves.
    popup->hasExit = false;
    KXGEPopupManager::get().addPopUp(popup);
    run();
    screens->onBackKey();
    EXPECT_EQ(KXGEPopupManager::get().currentPopup(), popup);
    popup->hasExit = true;
    screens->onBackKey();
    EXPECT_EQ(KXGEPopupManager::get().currentPopup(), nullptr);
    EXPECT_TRUE(screens->navigationEnabled());

    struct Lesson : KXGETutorialView {
        lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep&) override {
            return make<lattice::Sprite>();
        }
    };
    addPlayer();
    run();
    screens->currentScreen()->view()->showTutorial("first steps", make<Lesson>());
    // While the tutorial runs, the key must not start a change. Once the tutorials are removed,
    // the same key leads back to the main menu, where a further press leaves the screen as it is.
    screens->onBackKey();
    EXPECT_TRUE(screens->navigationEnabled()) << "a tutorial runs";
    getModel<KXGETutorialManager>()->removeAll();
    screens->onBackKey();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");
    screens->onBackKey();
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");
}

TEST_F(ScreenManagerTest, WithoutAWayBackTheBackKeyOffersToLeave) {
    TextFormat::registerFormats();
    show("map");
    const auto& screen = screens->currentScreen();
    // With neither back button nor header, the key must do nothing, not even ask. With a header
    // and no back button, it asks whether to end the program.
    screen->hasBackBtn = screen->hasHeader = false;
    screens->onBackKey();
    EXPECT_EQ(KXGEPopupManager::get().currentPopup(), nullptr) << "a battle goes on";
    screen->hasHeader = true;
    screens->onBackKey();
    const auto question =
        std::dynamic_pointer_cast<PopupConfirmation>(KXGEPopupManager::get().currentPopup());
    ASSERT_TRUE(question);
    question->onConfirmCallback(false);
    EXPECT_FALSE(application->isExiting());
    question->onConfirmCallback(true);
    EXPECT_TRUE(application->isExiting());
}

TEST_F(ScreenManagerTest, ALongRequestShowsThatItRuns) {
    auto& textures = *getModel<KXGECustomAssetManager>();
    for (const char* name :
         {"circle_loading1_empty", "loading_full_1", "loading_full_2", "loading_full_3", "loading_full_4"})
        textures.addTexture(name, lattice::Texture::fromColor(135, 135, 0xFFFFFF));
    show("map");
    const auto view = std::static_pointer_cast<BaseScreenView>(screens->currentScreen()->view());
    const auto widgets = view->numChildren();
    std::vector<Callback<>> answers;
    // The request holds the lock for as long as the returned callback exists uncalled, so the list
    // decides when a lock ends.
    const auto ask = [&] { answers.push_back(view->lockScreenViewWithRequest().then([] {})); };
    ask();
    run(0.5);
    ask();
    EXPECT_FALSE(root->touchable());
    // This is a second after the first request but half a second after the second one. The sign is
    // there at 1.5, a full second after the latest request.
    run(0.5);
    EXPECT_EQ(view->numChildren(), widgets) << "the wait began anew";
    run(0.5);
    EXPECT_EQ(view->numChildren(), widgets + 1);
    answers.front()();
    EXPECT_FALSE(root->touchable()) << "another answer is due";
    // Dropping a callback without calling it releases its lock too, so a lost answer cannot block
    // the game.
    answers.clear(); // as when a session ends
    EXPECT_EQ(view->numChildren(), widgets);
    EXPECT_TRUE(root->touchable());

    ask();
    view->dispose();
    EXPECT_TRUE(root->touchable()) << "nobody else would unlock it";
}

TEST_F(ScreenManagerTest, ARequestThatOutlivesTheProgramUnlocksNothing) {
    show("map");
    auto request = std::static_pointer_cast<BaseScreenView>(screens->currentScreen()->view())
                       ->lockScreenViewWithRequest();
    application = nullptr;
    request = {};
    EXPECT_FALSE(root->touchable()) << "the models may have gone already";
}

TEST_F(ScreenManagerTest, NobodyUndoesAnothersLock) {
    show("map");
    const auto view = std::static_pointer_cast<BaseScreenView>(screens->currentScreen()->view());
    const auto other = make<TestView>();
    // Two views hold one lock each. The first view's second unlock must not count against the
    // other's request, so input stays off until that request is dropped.
    view->lockScreenView();
    auto request = other->lockScreenViewWithRequest();
    view->unlockScreenView();
    view->unlockScreenView(); // once too often
    EXPECT_FALSE(root->touchable() || screens->mayPlayerAct());
    screens->onBackKey();
    EXPECT_EQ(KXGEPopupManager::get().currentPopup(), nullptr);
    request = {};
    EXPECT_TRUE(root->touchable() && screens->mayPlayerAct());
}

TEST_F(ScreenManagerTest, AListIsScrolledToWhatIsLookedFor) {
    show("map");
    const auto view = std::static_pointer_cast<TestView>(screens->currentScreen()->view());
    const auto list = make<controls::List>();
    list->setCollection(make<controls::ListCollection>(List{1, 2, 3, 2}));
    std::vector<int> found;
    // Direction 1 searches from the start and -1 from the end: in 1, 2, 3, 2 the number 2 is found
    // at 1 and then at 3. A miss is reported as -1 at once, a hit after the scrolling, so both
    // misses come first.
    for (const auto& [number, direction] : {std::pair(2, 1), {2, -1}, {5, 1}, {5, -1}})
        view->scrollToItemPosition(
            list, [wanted = number](const Value& item) { return item == wanted; },
            [&found](int index) { found.push_back(index); }, direction);
    EXPECT_THAT(found, ElementsAre(-1, -1)) << "there is no such item";
    run();
    EXPECT_THAT(found, ElementsAre(-1, -1, 1, 3));
}

TEST_F(ScreenManagerTest, TheBackKeyLeavesOneScreenWhereTheButtonLeavesAGroup) {
    screens->addScreen<RewardTable>("table");
    screens->addScreen<Ranking>("ranking");
    for (const char* id : {"map", "table", "ranking"})
        show(id);
    screens->onBackKey();
    run();
    EXPECT_EQ(shown(), "table");
    show("ranking");
    const Point corner{2, 2};
    touch(Phase::BEGAN, corner);
    touch(Phase::ENDED, corner);
    run();
    EXPECT_EQ(shown(), "map");
}

TEST_F(ScreenManagerTest, AListenerThatFailsDoesNotLockTheGame) {
    show("map");
    // The event is sent in the middle of a change. The exception must neither reach the caller nor
    // leave the manager locked: with the listener removed, the battle has to open as usual.
    const auto listener = screens->addEventListener(ScreenManager::SCREEN_LOAD_EVENT, screens.get(),
                                                    [] { throw Error("broken on purpose"); });
    show("mission");
    screens->removeEventListener(ScreenManager::SCREEN_LOAD_EVENT, listener);
    show("battle");
    EXPECT_EQ(shown(), "battle");
}

TEST_F(ScreenManagerTest, EachScreenIsReportedOnceWithItsParameters) {
    addPlayer();
    const auto stats = make<StatsManager>();
    KXGEModelContainer::instance().setModel(StatsManager::KEY, stats);
    std::vector<std::string> reports;
    stats->addEventListener(StatsEvent::SCREEN_SHOWN, stats.get(), [&](Event& event) {
        reports.push_back(event.data["id"].text() + writeJson(event.data["extraParams"]));
    });
    show("map", {.extraParams = std::make_shared<Table>(Table{{"act", 3}})});
    EXPECT_THAT(reports, ElementsAre("map{\"act\":3}"));
    // The container outlives the test, so it must let go of the stats, whose listener refers to
    // the local list.
    KXGEModelContainer::instance().setModel(StatsManager::KEY, nullptr);
}

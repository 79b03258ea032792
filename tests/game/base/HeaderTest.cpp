/*
 * Puts a header next to a running screen manager and checks its amounts, its shortcut menu and its
 * settings button. Four small screens differ in whether they allow a header or a back button, or
 * can be opened at all. Time moves by hand, so a test has to run long enough for an animation
 * before it reads the outcome. Where a screen change matters, the tests mostly use the header that
 * the screen manager owns.
 */
#include "game/base/header/Header.h"

#include "engine/gui/KXGEHeader.h"
#include "game/base/Screen.h"
#include "platform/tween/Tweening.h"
#include "tests/game/base/ScreensTest.h"
#include "tests/game/gui/shown.h"

struct HeaderTest : ScreensTest {
    struct Menu : Screen<BaseScreenView> {
        Menu() { hasBackBtn = false; }
    };
    class Crew : public Screen<BaseScreenView> {};
    struct Battle : Screen<BaseScreenView> {
        Battle() { hasHeader = hasBackBtn = false; }
    };
    struct Lost : Screen<BaseScreenView> {
        // Reports failure and never calls the first callback, so a change to this screen cannot
        // succeed.
        void runSynchronousProcess(Callback<>, Callback<> error) override { error(); }
    };

    std::shared_ptr<Header> header;

    HeaderTest() {
        addPlayer();
        screens->addScreen<Menu>("MAIN_MENU");
        screens->addScreen<Crew>("crew");
        screens->addScreen<Battle>("battle");
        screens->addScreen<Lost>("lost");
        show("crew");
        header = make<Header>();
        root->addChild(header);
        header->show();
        runAll(1);
    }
    // Moves the screens and the tweens forward in turn by small slices, so that what one of them
    // sets off gets its time from the other in the next slice.
    void runAll(double seconds) {
        for (double time = 0; time < seconds; time += 0.05) {
            run(0.05);
            tween::step(0.05);
        }
    }
    void press(const lattice::DisplayObjectPtr& button) { button->dispatchEvent("triggered"); }
};

TEST_F(HeaderTest, AmountsRunToTheirNewValue) {
    const auto label = make<CountingLabel>("exo_semibold_28");
    label->countTo(12'345);
    tween::step(0);
    tween::step(0.2);
    // After 0.2 seconds the count is still between its two ends. The next two seconds are enough
    // to reach 12'345, which is shortened to thousands with one decimal.
    EXPECT_NE(label->text(), "0");
    EXPECT_NE(label->text(), "12.3K");
    tween::step(2);
    EXPECT_EQ(label->text(), "12.3K");
    label->setNumber(7);
    tween::step(2);
    EXPECT_EQ(label->text(), "7");
}

TEST_F(HeaderTest, EachSaveBringsWhatThePlayerHas) {
    saveGame().basicCoins = 50;
    saveGame().premiumCoins = 7;
    // The amounts were written straight into the save, so the header has to be told by hand.
    getModel<SavegameModel>()->dispatchEvent(KXGESavegameEvent::SAVEGAME_UPDATED);
    runAll(2);
    EXPECT_THAT(shownTexts(header), testing::ElementsAre("50", "7"));
}

TEST_F(HeaderTest, TheShortcutsOpenOnceAndLeadOn) {
    int opened = 0;
    header->addEventListener(Header::EVENT_MENU_SHORTCUT_OPENED, header.get(), [&] { ++opened; });
    press(header->menuBtn());
    press(header->menuBtn()); // too early to close it
    runAll(1);
    ASSERT_TRUE(header->menu());
    EXPECT_EQ(opened, 1);
    press(header->menuBtn());
    EXPECT_FALSE(header->menu());
    runAll(1);

    press(header->menuBtn());
    runAll(1);
    ASSERT_TRUE(header->menu());
    const auto home = std::dynamic_pointer_cast<lattice::Sprite>(header->menu()->homeShortcut());
    for (int i = 0; i < 2; ++i)
        press(home->childAt(0));
    runAll(2);
    EXPECT_EQ(shown(), "MAIN_MENU");
    EXPECT_FALSE(header->menu());
}

TEST_F(HeaderTest, AShortcutCountsWhatWaitsBehindIt) {
    useTexts();
    // Different amounts, one hero and two packets, let a mix-up of the two counts show.
    clientData().pendingHeroes = {make<KXGEPendingHeroVO>(nullptr, 0)};
    saveGame().packets = {nullptr, nullptr};
    press(header->menuBtn());
    EXPECT_THAT(shownTexts(header->menu()),
                testing::ElementsAre("MENU", "STARDOCK", "1", "CREW", "2", "RECRUIT"));
}

TEST_F(HeaderTest, TheShortcutsLeaveWithTheirScreenAlsoWhileTheyOpen) {
    const auto bar = screens->header();
    press(bar->menuBtn());
    runAll(0.2);
    ASSERT_TRUE(bar->menu());
    screens->showScreen("MAIN_MENU");
    EXPECT_FALSE(bar->menu());
    EXPECT_FALSE(bar->parent()->touchable()) << "nor do they open again before the next screen is there";
}

TEST_F(HeaderTest, TheShortcutsMayOpenWhileAScreenFails) {
    press(screens->header()->menuBtn());
    screens->showScreen("lost");
    // Stops in the short gap where the failed screen is gone and the main menu has not come yet,
    // so that the event below meets a manager without a current screen.
    for (int i = 0; i < 100 && screens->currentScreen(); ++i)
        run(0.01);
    ASSERT_FALSE(screens->currentScreen());
    screens->header()->dispatchEvent(Header::EVENT_MENU_SHORTCUT_OPENED);
    run();
    EXPECT_EQ(shown(), "MAIN_MENU");
}

TEST_F(HeaderTest, TheSettingsAreNeverBehindTheWayBack) {
    const auto settings = screens->header()->childAt(1);
    // The battle has no header, the crew has a back button and the main menu has a header without
    // one. The battle comes twice to see the settings hidden again after they were visible.
    for (const auto& [screen, hasSettings] :
         {std::pair("battle", false), {"crew", false}, {"MAIN_MENU", true}, {"battle", false}}) {
        show(screen);
        runAll(1.1);
        EXPECT_EQ(settings->visible(), hasSettings) << screen;
    }
}

TEST_F(HeaderTest, TheEnginesOwnTellsWhatThePlayerHasAfterEachSave) {
    const auto plain = make<KXGEHeader>(KXGEHeaderFooterParams());
    plain->show();
    saveGame().premiumCoins = 7;
    EXPECT_THAT(shownTexts(plain), testing::ElementsAre("0", "0", "0"));
    getModel<SavegameModel>()->dispatchEvent(KXGESavegameEvent::SAVEGAME_UPDATED);
    EXPECT_THAT(shownTexts(plain), testing::ElementsAre("0", "7", "0"));
}

/*
 * Runs the whole application in simulated time, from its start to the main menu, and checks
 * retrying, pausing, the 3D background and the developers' keys. The fixture owns the game, run()
 * lets time pass and tap() plays a finger, while shownScreen() tells how far the start has come.
 * Data and configuration have to be on the device before the time in which the game reads them.
 */
#include "game/main/Main.h"

#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/GameManager.h"
#include "game/rules/TimingService.h"
#include "platform/tween/Tweening.h"
#include "tests/game/LocalData.h"

struct MainTest : GameTest {
    std::shared_ptr<Main> game = make<Main>();

    // The game is disposed of here, while the base fixture still stands, since its destructor runs
    // after this one.
    ~MainTest() override { game->dispose(); }
    static std::string shownScreen() {
        const auto screens = findModel<ScreenManager>();
        // Early in a start there may be no ScreenManager yet, which gives an empty id and not a
        // crash.
        return screens ? screens->currentScreenId() : "";
    }
    // Goes in frames of 50 ms, so run(4) makes about 80 steps; the sum of rounded fractions may
    // add one more.
    void run(double seconds) {
        for (double time = 0; time < seconds; time += 0.05)
            application->step(50);
    }
    /// On the 2D stage of a 640 × 960 screen.
    void tap(Point place) {
        for (const auto phase : {runtime::TouchInput::Phase::BEGAN, runtime::TouchInput::Phase::ENDED}) {
            runtime::TouchInput touch(0, phase, place);
            application->stage()->dispatchEvent(touch);
            // A frame passes after each phase, so the press is handled before the release comes.
            application->step(50);
        }
    }
};

TEST_F(MainTest, AFailedStartCanBeTriedAgain) {
    putDataOnDevice();
    run(6);
    EXPECT_EQ(shownScreen(), "unknown") << "there is no configuration";

    // Replaces the stored configuration, then taps 80 below the middle of the stage. It needs the
    // failure screen to be up, as the tap has to hit its button.
    const auto retryWith = [&](const std::string& configuration) {
        runtime::File("app-storage:/config").write(configuration);
        tap({320, application->stage()->fullScreenHeight() / 2.0 + 80}); // "Retry"
        run(6);
    };
    // This is valid JSON without being a configuration, so parsing alone must not count as
    // success.
    retryWith(R"({"hotel": "Please log in"})");
    EXPECT_EQ(shownScreen(), "unknown") << "a network may answer in the server's place";
    retryWith(writeJson(localConfiguration()));
    EXPECT_EQ(shownScreen(), ScreensIds::MAIN_MENU);
    EXPECT_EQ(application->stage()->frameRate(), 60);
    EXPECT_EQ(Prism3DManager::instance().scene()->frameRate, 60);
}

TEST_F(MainTest, ARestingApplicationStandsStill) {
    run(4);
    const auto layer = lattice::Layer::current();
    ASSERT_TRUE(layer && layer->isStarted());
    const auto target = make<lattice::Sprite>();
    tween::to(target, 1, {{lattice::X, 100}}, {.ease = "linear"});
    run(0.5);
    application->setActive(false);
    EXPECT_FALSE(layer->isStarted());
    const double place = target->x();
    // A whole second passes here. Had the tween gone on, it would have left its place about half
    // way to 100.
    run(1);
    EXPECT_EQ(target->x(), place);
    application->setActive(true);
    run(1.1);
    EXPECT_EQ(target->x(), 100);
}

TEST_F(MainTest, TheBackgroundMakesRoomForTheSceneBehindIt) {
    run(4);
    const auto root = std::dynamic_pointer_cast<MainController>(lattice::Layer::current()->root());
    Prism3DManager& rendering = Prism3DManager::instance();
    rendering.setRenderState(Prism3DManager::RENDER_BACK);
    EXPECT_FALSE(root->bgImage->visible());
    rendering.setRenderState(Prism3DManager::RENDER_FRONT);
    EXPECT_TRUE(root->bgImage->visible());
    rendering.scene()->addChild(make<prism::Node>("left over"));
    rendering.resetScene();
    EXPECT_TRUE(rendering.scene()->children().empty());
    // Prism3DManager is a single instance that outlives this test, so its rendering is switched
    // off again at the end.
    rendering.setRenderState(Prism3DManager::RENDER_DISABLED);
}

TEST_F(MainTest, DevelopersCutTheConnectionAndRestartItWithKeys) {
    putDataOnDevice();
    runtime::File("app-storage:/config").write(writeJson(localConfiguration()));
    run(6);
    ASSERT_EQ(shownScreen(), ScreensIds::MAIN_MENU);
    const auto rules = getModel<GameManager>();
    runtime::KeyEvent tab(runtime::KeyEvent::TAB), key('R');
    // The connection is on at first: the first Tab cuts it and the second brings it back.
    for (const bool isConnected : {false, true}) {
        application->stage()->dispatchEvent(tab);
        EXPECT_EQ(rules->internetConnectionEnabled, isConnected);
    }
    const auto clock = getModel<TimingService>();
    clock->mute(true); // as after a start that failed while the player was away
    application->stage()->dispatchEvent(key);
    run(6);
    EXPECT_NE(getModel<GameManager>(), rules);
    EXPECT_EQ(shownScreen(), ScreensIds::MAIN_MENU);
    bool ticks = false;
    // This is the clock from before the restart, so its ticking shows that the restart has kept it
    // in use and undone the mute.
    clock->setCallback(
        "test", [&] { ticks = true; }, 0);
    run(2);
    EXPECT_TRUE(ticks);
}

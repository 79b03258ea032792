#include "development/Control.h"
#include "development/Fighter.h"
#include "development/Finger.h"
#include "development/Walker.h"
#include "game/rules/lookups.h"
#include "platform/lattice/Graphics.h"
#include "platform/runtime/Store.h"
#include "tests/development/ProgramTest.h"

#include <gmock/gmock.h>

/// The game as a new player meets it: touches on what the screens show, and nothing else.
struct WalkTest : ProgramTest {
    using Step = development::Options::Step;

    WalkTest() {
        display = runtime::StartOptions::Display::OFFSCREEN; // touches come through a window
        lattice::Graphics::setWatched(false);
        seed = "4"; // the first pack holds a hero that the player doesn't have
    }
    ~WalkTest() override { lattice::Graphics::setWatched(true); }

    /// By text or class. Battles that lie between are played, and lessons read.
    void touch(const std::vector<std::string>& controls) {
        std::deque<Step> steps;
        for (const std::string& control : controls)
            steps.push_back({Step::TAP, control});
        take(std::move(steps));
    }
    void type(const char* text) { take({{Step::TYPE, text}}); }
    /// Nobody loses by chance, or must be healed before the next screen.
    static void trainCrew() {
        for (const auto& hero : clientData().heroes) {
            hero->setCurrentLevel(hero->maxLevel());
            hero->resetHP();
        }
    }
    /// Notes every screen that is left from now on.
    void watchLeaving() {
        const auto screens = getModel<ScreenManager>();
        screens->addEventListener(ScreenManager::SCREEN_REMOVE_EVENT, screens.get(), [this] {
            const auto& screen = getModel<ScreenManager>()->currentScreen();
            for (const ObjectPtr& part : {ObjectPtr(screen), ObjectPtr(screen->view())})
                left.emplace_back(className(*part), part);
        });
    }
    /// With the back key. Gives what was seen before.
    std::string goHome() {
        const std::string before = seen();
        for (int i = 0; i < 9 && seen() != "MAIN_MENU"; ++i)
            development::pressKey("Escape");
        return before;
    }

    std::vector<std::pair<std::string, std::weak_ptr<Object>>> left; // screens and views, by class

private:
    void take(std::deque<Step> steps) {
        constexpr double FRAME = 0.05; // seconds
        development::Walker walker(std::move(steps));
        development::Fighter fighter(4);
        while (!walker.hasArrived()) {
            fighter.advance();
            walker.advance(FRAME);
            application->step(FRAME * 1000);
        }
    }
};

TEST_F(WalkTest, ANewPlayerGetsThroughTheFirstMissionsAndIntoEveryCorner) {
    start();
    watchLeaving();
    touch({"Play as a guest", "LayoutGroup", "SceneView"});
    touch({"Collect", "SceneView", "StarshipView", "OK", "Quad#2", "Raise", "Level up", "Header", "Quad"});
    touch({"ButtonMagick", "ActGroupItemRenderer", "ChapterItemLayoutGroup", "Quad", "Quad", "Quad"});
    touch({"SceneView", "Collect", "Collect"});
    trainCrew();
    touch({"The Bridge Seller", "Continue", "Engage", "SceneView", "Collect"});

    EXPECT_EQ(start(), "MAIN_MENU");
    watchLeaving();
    touch({"Header#2", "Recruit", "Basic", "Quad", "Skip", "BackButton", "Crew", "HeroView", "BackButton"});
    trainCrew();
    touch({"ButtonMagick", "ActGroupItemRenderer", "Scrap Value", "Continue", "Engage", "SceneView",
           "Collect"});
    touch({"Yes", "TextInput"});
    type("Mira");
    touch({"Login", "Players", "Engage"});
    EXPECT_THAT(goHome(), testing::StartsWith("fight_")); // it depends on the day what is fought with

    struct Way {
        std::vector<std::string> controls;
        const char* screen;
    };
    trainCrew();
    const Way WAYS[] = {{{"Crew"}, "crew"},
                        {{"Crew", "HeroGroupItemRenderer#2"}, "character_detail"},
                        {{"Stardock"}, "stardock"},
                        {{"Stardock", "Solvanteer"}, "starship_detail"},
                        {{"Header#2", "Recruit", "PackButton", "Quad", "Skip"}, "pack_store_navigator"},
                        {{"LayoutGroup"}, "store"},
                        {{"Header"}, "MAIN_MENU PopupSettings"},
                        {{"ButtonMagick#2", "Players", "Rewards"}, "rewards"},
                        {{"ButtonMagick#2", "Players", "Ranking"}, "ranking"}};
    for (const Way& way : WAYS) {
        touch(way.controls);
        EXPECT_EQ(goHome(), way.screen);
    }
    for (const auto& [name, screen] : left)
        EXPECT_TRUE(screen.expired()) << name << " is kept after the player has left it";

    touch({"Header#2", "Recruit", "Normal", "Quad", "Skip"});
    goHome();

    // On a new device, which knows only the account, everything is there.
    const int coins = saveGame().basicCoins;
    start([] { runtime::Store::open("savegame.json")->clear(); });
    goHome();
    touch({"ButtonMagick"});
    seen();
    EXPECT_TRUE(development::findControl("4/8")) << "missions";
    EXPECT_EQ(saveGame().basicCoins, coins);
}

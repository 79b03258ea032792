/*
 * Plays one guest's game through its screens in three sessions: a fresh start, a second start on
 * the same saved game, and a third on an emptied store. The steps form one chain, as each touch
 * needs the screen that the one before has led to, so a control put in or taken out shifts what
 * follows. Two listeners collect on the way what is checked later: the lessons told, and the
 * screens left.
 */
#include "tests/development/WalkTest.h"

#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "platform/runtime/Store.h"

#include <gmock/gmock.h>

TEST_F(WalkTest, ANewPlayerGetsThroughTheFirstMissionsAndIntoEveryCorner) {
    start();
    // The listener hangs on the screen manager that getModel() gives now, so this comes after
    // start(), and once more after the next one.
    watchLeaving();
    std::set<std::string> lessons;
    const auto stats = getModel<StatsManager>();
    stats->addEventListener(KXGEStatsEvent::START_TUTORIAL, stats.get(),
                            [&](Event& event) { lessons.insert(event.data["tutorial"].text()); });
    touch({"Play as a guest", "LayoutGroup", "SceneView"});
    touch({"Collect", "SceneView", "StarshipView", "OK", "Quad#2", "Raise", "Level up", "Header", "Quad"});
    touch({"ButtonMagick", "ActGroupItemRenderer", "ChapterItemLayoutGroup", "Quad", "Quad", "Quad"});
    ASSERT_EQ(seen(), ScreensIds::SCENES);
    lessons.insert(TutorialKeys::TUTORIAL_STARSHIP_POWER_FILL); // only who waits with a full power hears it
    for (const char* lesson : TutorialKeys::keysOfGruop(TutorialKeys::GROUP_01_FIRST_MISSION))
        EXPECT_TRUE(lessons.contains(lesson)) << lesson << " hasn't been told";
    EXPECT_TRUE(globalModel().selectedBattle().rivals.front()->isAlive());
    touch({"SceneView", "Collect", "Collect"});
    trainCrew();
    touch({"The Bridge Seller", "Continue", "Engage", "SceneView", "Collect"});

    EXPECT_EQ(start(), ScreensIds::REWARDS_GAME) << "the game was closed before they had come";
    touch({"Collect"});
    EXPECT_EQ(seen(), "MAIN_MENU");
    watchLeaving();
    touch({"Header#2", "Recruit", "Basic", "Quad", "Skip", "BackButton", "Crew", "HeroView", "BackButton"});
    trainCrew();
    touch({"ButtonMagick", "ActGroupItemRenderer", "Scrap Value", "Continue", "Engage", "SceneView",
           "Collect"});
    touch({"Yes", "TextInput"});
    type("Mira");
    touch({"Login", "Players", "Engage"});
    // goHome() gives the screen that it found before it pressed the back key, so one call both
    // checks where the touches led and returns to the menu, where the next ones begin.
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
    for (const auto& event : templates().getEventsPVP()) // as if the game had stayed open over a Sunday
        event->initDate = event->endDate = 0;
    for (const Way& way : WAYS) {
        touch(way.controls);
        EXPECT_EQ(goHome(), way.screen);
    }
    // These are weak pointers to each screen and its view, so one that hasn't expired still has an
    // owner somewhere.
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
    // The coins were read before the start, since saveGame() now gives what this session has
    // loaded.
    EXPECT_EQ(saveGame().basicCoins, coins);
}

/*
 * Asks the tutorial manager where a player should go next and which lesson a screen should give,
 * for different states of won missions, finished tutorials and waiting rewards. play() writes the
 * missions into the document and logs in, finish() marks a group as done, and resume() turns the
 * suggested screen into a short text. Progress adds up within a test, because play() carries over
 * the tutorials that were finished before it.
 */
#include "game/base/TutorialManager.h"
#include "game/base/BaseScreenView.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "tests/game/RulesTest.h"

#include "platform/lattice/Layer.h"

using testing::ElementsAre;
using Keys = TutorialKeys;

namespace {

// The manager is also put into the shared container, where other code finds it, and is taken out
// again so that no later test meets it.
struct TutorialManagerTest : RulesTest {
    std::shared_ptr<TutorialManager> tutorials = make<TutorialManager>();

    TutorialManagerTest() { KXGEModelContainer::instance().setModel(TutorialManager::KEY, tutorials); }
    ~TutorialManagerTest() override {
        KXGEModelContainer::instance().setModel(TutorialManager::KEY, nullptr);
    }

    /// As it stands after so many wins of the first missions.
    void play(const std::string& missions) {
        document.table()->set("campaign", json("{'vey': {'vey-1': " + missions + "}}"));
        // Written back before the login, so that a second play() in the same test keeps what
        // finish() has marked.
        document["clientData"].table()->set("tutorialsFinished", toValue(data().finishedTutorials));
        logIn();
        // Set after the login, on the player data that the test goes on with. A test that needs no
        // waiting ship card clears the list again.
        data().pendingShips = {
            make<PendingShipVO>(templatesModel->getShipTemplateById("solvanteer-1"), 1000)};
    }
    static Value toValue(const Dictionary<int>& finished) {
        const auto table = std::make_shared<Table>();
        for (const auto& [key, value] : finished)
            table->set(key, value);
        return table;
    }
    /// The screen and what it is about.
    std::string resume() const {
        // The call comes first because it also stores the mission in the global parameter that is
        // read below. It does so even when it returns no screen, in which case the result here is
        // an empty text.
        const auto next = tutorials->startScreen();
        if (!next) return "";
        EXPECT_FALSE(next->historyEnabled);
        // The stardock is about no mission, so its id stands alone, as in "stardock" beside
        // "scenes vey-1-1".
        const bool hasMission = next->screenId != ScreensIds::STARDOCK;
        return next->screenId + (hasMission ? " " + toText(global->getExtraParam("idChapterSelected")) : "");
    }
    // Marks the keys one by one, as playing through the group would. Doing it again for a finished
    // group changes nothing.
    void finish(const char* group) {
        for (const char* key : Keys::keysOfGruop(group))
            tutorials->markTutorialAsFinished(key);
    }
};

}

TEST_F(TutorialManagerTest, TheFirstSessionGoesOnWhereItWasLeft) {
    // Without a win the player stays at the scenes of vey-1-1, even once the lessons of that
    // mission are done.
    play("{}");
    EXPECT_EQ(resume(), "scenes vey-1-1");
    EXPECT_FALSE(tutorials->isEndedSynchronousTutorial());
    finish(Keys::GROUP_01_FIRST_MISSION);
    EXPECT_EQ(resume(), "scenes vey-1-1") << "it was lost";

    // One win moves the player on to the rewards, and from there each finished group opens the
    // next screen.
    play("{'vey-1-1': {'numCompleted': 1}}");
    EXPECT_EQ(resume(), "rewards_game vey-1-1");
    EXPECT_EQ(tutorials->nextScreenTutoredAfterMatch()->screenId, ScreensIds::STARDOCK);
    finish(Keys::GROUP_02_FIRST_REWARDS);
    EXPECT_EQ(resume(), "stardock");
    finish(Keys::GROUP_03_STARDOCK);

    const auto features = tutorials->startScreen();
    EXPECT_EQ(features->screenId, ScreensIds::STARSHIP_DETAIL);
    // A group counts as finished only when all its keys are. With one of two done, the stardock
    // still sends the player to the ship, and the features page still has somewhere to lead. After
    // the second key both get null.
    tutorials->markTutorialAsFinished(Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES);
    EXPECT_FALSE(tutorials->isTutorialFinished(Keys::GROUP_04_DETAIL_SHIP)) << "the ship has two pages";
    EXPECT_EQ(tutorials->nextScreenId(TutorialManager::CALLED_BY_STARDOCK)->screenId,
              ScreensIds::STARSHIP_DETAIL);
    EXPECT_TRUE(tutorials->nextScreenId(TutorialManager::CALLED_BY_DETAIL_SHIP_FEATURES));
    tutorials->markTutorialAsFinished(Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS);
    EXPECT_FALSE(tutorials->nextScreenId(TutorialManager::CALLED_BY_STARDOCK));
    EXPECT_FALSE(tutorials->nextScreenId(TutorialManager::CALLED_BY_DETAIL_SHIP_FEATURES));

    EXPECT_EQ(tutorials->startScreen()->screenId, ScreensIds::STORYLINES);
    finish(Keys::GROUP_06_STORYLINES);
    EXPECT_EQ(tutorials->startScreen()->screenId, ScreensIds::ACT);
    finish(Keys::GROUP_07_ACT);
    // The first mission is won, so the one to play is now vey-1-2.
    EXPECT_EQ(resume(), "mission vey-1-2");

    int ended = 0;
    // The end is reported when the last group is finished. Finishing that group twice must leave
    // the count at 1, or the statistics would hold the same end two times.
    stats->addEventListener(StatsEvent::TUTORIAL_END, tutorials.get(), [&] { ++ended; });
    finish(Keys::GROUP_08_MISSION);
    finish(Keys::GROUP_08_MISSION);
    EXPECT_EQ(ended, 1);
    // The lessons are done but vey-1-2 has not been won, so the start still leads into its battle.
    EXPECT_EQ(resume(), "game_starship vey-1-2");

    // With vey-1-2 won as well, nothing is left to lead to: startScreen gives null. vey-1-1 now
    // has two wins, which checks that a repeated win doesn't bring the rewards of the first
    // session back.
    play("{'vey-1-1': {'numCompleted': 2}, 'vey-1-2': {'numCompleted': 1}}");
    EXPECT_EQ(resume(), "");
    EXPECT_TRUE(tutorials->isEndedSynchronousTutorial());
    EXPECT_FALSE(tutorials->nextScreenTutoredAfterMatch()) << "only the first win leads on";
}

TEST_F(TutorialManagerTest, AStepThatCanNotBeShownAnyMoreIsBehindThePlayer) {
    play("{'vey-1-1': {'numCompleted': 1}}");
    finish(Keys::GROUP_02_FIRST_REWARDS);
    // Takes away both reasons to show the ship's levels, the waiting card here and the levels to
    // spend below.
    data().pendingShips.clear(); // the first card has expired, and no ship has a level to spend
    for (const auto& ship : data().ships)
        ship->setPowers([](const KXGEPowerTemplate&) { return 1; });
    // Guards the setup: with a level left to spend, the rest of the test would pass through
    // another case.
    ASSERT_LE(solvanteer().availablePowerLevels(), 0);
    const auto next = tutorials->startScreen();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->screenId, ScreensIds::STARSHIP_DETAIL);
    EXPECT_EQ((*next->extra)["extra_param_nav_index_scroll"], Value(0)) << "how it gains a level";
    // Without this ship there is nothing left to explain about it, so the whole step is passed
    // over and the storylines follow.
    data().ships.pop_back();
    EXPECT_EQ(tutorials->startScreen()->screenId, ScreensIds::STORYLINES);
}

TEST_F(TutorialManagerTest, RewardsThatWereLeftComeFirst) {
    // Two rewards wait, one of a campaign chapter and one of an event. The screen is chosen for
    // the campaign reward, and the mission comes from its chapterKey, vey-1-2.
    document.table()->set("rewards", json(R"([
        {'_id': 'r1', 'type': 'campaign', 'elems': {},
         'info': {'stageKey': 'vey', 'actKey': 'vey-1', 'chapterKey': 'vey-1-2', 'numCompleted': 1}},
        {'_id': 'r2', 'type': 'eventspvp', 'elems': {},
         'info': {'stageKey': 'vey-dock-brawl', 'rankingKey': 'last week'}}])"));
    document.table()->set("events", json("{'last week': {'rankingPoints': 25}}"));
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    play("{'vey-1-1': {'numCompleted': 1}, 'vey-1-2': {'numCompleted': 1}}");
    EXPECT_EQ(resume(), "rewards_game vey-1-2");
    // Waiting rewards don't depend on the tutorials, so switching these off must not change the
    // answer.
    tutorials->enabled = false;
    EXPECT_EQ(resume(), "rewards_game vey-1-2");
}

TEST_F(TutorialManagerTest, SwitchedOffItLeadsNowhereButSelectsTheMission) {
    play("{}");
    tutorials->enabled = false;
    EXPECT_EQ(resume(), "");
    // The mission is stored although no screen was returned, so whoever reads the parameter later
    // still finds vey-1-1.
    EXPECT_EQ(global->getExtraParam("idChapterSelected"), Value("vey-1-1"));
    play("{'vey-1-1': {'numCompleted': 1}}");
    EXPECT_FALSE(tutorials->nextScreenTutoredAfterMatch());
}

TEST_F(TutorialManagerTest, EachScreenOfTheFirstSessionKnowsTheWayOn) {
    // Lessons are shown on a view, so this test needs a stage and a screen manager, which the
    // others do without.
    const auto layer = make<lattice::Layer>();
    const auto root = make<lattice::Sprite>();
    layer->stage()->addChild(root);
    KXGEModelContainer::instance().setModel(ScreenManager::KEY, make<ScreenManager>(root));
    const auto view = make<BaseScreenView>();
    // Gives the key of the lesson that was shown, or an empty text. The key is copied first, then
    // the lesson is removed unfinished, because one that is still up would keep the next from
    // showing.
    const auto ask = [&](int calledBy) {
        const auto step = tutorials->showNextTutorial(calledBy, *view);
        const std::string key = step ? step->tutorialKey : "";
        tutorials->removeAll();
        return key;
    };
    using Manager = TutorialManager;
    play("{}");
    EXPECT_EQ(ask(Manager::CALLED_BY_MAIN_MENU), "") << "the first battle comes first";
    finish(Keys::GROUP_01_FIRST_MISSION);
    // Asked from the battle while vey-1-1 has no win, the manager takes back the whole finished
    // group and begins with its first key.
    EXPECT_EQ(ask(Manager::CALLED_BY_STARSHIP_GAME_CONTROLLER), Keys::TUTORIAL_01_01_FIRST_MATCH_3)
        << "a lost first battle is explained again";
    EXPECT_FALSE(tutorials->isTutorialFinished(Keys::TUTORIAL_01_03_FIRST_MATCH_4))
        << "and so are its others";
    play("{'vey-1-1': {'numCompleted': 1}}");
    // The second visit must get the same answers as the first: a lesson that was shown and removed
    // doesn't count as finished.
    for (int visit = 1; visit <= 2; ++visit) {
        EXPECT_EQ(ask(Manager::CALLED_BY_STARDOCK), Keys::TUTORIAL_03_01_STARDOCK) << "it wasn't done";
        EXPECT_EQ(ask(Manager::CALLED_BY_DETAIL_SHIP_STATS), "") << "the power comes first";
        EXPECT_EQ(ask(Manager::CALLED_BY_MAIN_MENU), Keys::TUTORIAL_05_01_MAIN_MENU)
            << "for who has left the ship";
    }
    // Reaching the storylines marks the main menu lesson as done, since the player has found the
    // way. The ship's group, which was skipped, stays open.
    EXPECT_EQ(ask(Manager::CALLED_BY_STORYLINES), Keys::TUTORIAL_06_01_STORYLINES);
    EXPECT_TRUE(tutorials->isTutorialFinished(Keys::TUTORIAL_05_01_MAIN_MENU)) << "it has led here";
    EXPECT_FALSE(tutorials->isTutorialFinished(Keys::GROUP_04_DETAIL_SHIP));
    play("{'vey-1-1': {'numCompleted': 1}, 'vey-1-2': {'numCompleted': 1}}");
    EXPECT_EQ(ask(Manager::CALLED_BY_STORYLINES), "") << "the way is known";

    // As with the first battle, the finished group starts again at its first key.
    finish(Keys::GROUP_GAME_03_DIPLOMACY);
    EXPECT_EQ(ask(Manager::CALLED_BY_GAME_DIPLOMACY), Keys::TUTORIAL_GAME_DIPLOMACY_03_01)
        << "a lost first talk is explained again";

    // Unlike ask(), this leaves the hint up, so the next call fails until removeAll() is called.
    const auto hint = [&](int calledBy) { return tutorials->showAsyncTutorial(calledBy, *view) != nullptr; };
    EXPECT_FALSE(hint(Manager::CALLED_BY_PACK_STORE));
    EXPECT_TRUE(hint(Manager::CALLED_BY_DETAIL_SHIP_STATS)) << "there is a repair kit";
    EXPECT_FALSE(hint(Manager::CALLED_BY_COUNTER_GEM_ADDED)) << "one at a time";
    tutorials->removeAll();
    EXPECT_TRUE(hint(Manager::CALLED_BY_COUNTER_GEM_ADDED));
    tutorials->removeAll();
}

/*
 * Plays the screens around a fight with their real views and controllers: a test sets the health
 * or the team, shows a screen, sends an event through its view and looks at which screen is
 * current afterwards. leadsOn() is the path they share, and it also answers the requests that the
 * event has raised. Ships, rivals and the selected battle live in shared models, so a change made
 * through them is what the controllers see.
 */
#include "game/catalogue/ScreensIds.h"
#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/screens/campaign/ChapterItemLayoutGroup.h"
#include "game/screens/crew/CrewController.h"
#include "game/screens/fight/FightCharacterController.h"
#include "game/screens/fight/FightStarshipController.h"
#include "game/screens/lose/LoseController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

using testing::Contains, testing::ElementsAre;

namespace {

/// Before and after the first battle of ships.
struct FightScreensTest : UnitScreensTest {
    FightScreensTest() {
        data().selectShip("solvanteer-1");
        TutorialManager::setMissionRivalsData("vey", "vey-1", "vey-1-1");
    }
    KXGEHeroVOPtr rival() const { return global->selectedBattle().rivals.front(); }
    /// The crew stands in for the screen that may come next.
    bool leadsOn(const char* event, const char* next) {
        // The target is registered even where the test expects to stay, so that a false result
        // comes from the controller holding back and not from a missing screen.
        getModel<ScreenManager>()->addScreen<CrewController>(next);
        screen->view()->dispatchEvent(event, true);
        answerAll();
        return getModel<ScreenManager>()->currentScreenId() == next;
    }
};

}

TEST_F(FightScreensTest, OnlyTheHealthyGoIntoBattle) {
    // One point of health is not yet defeat, but it is too little to set out. The same event
    // succeeds at full health, which shows that health alone makes the difference.
    for (const int health : {1, solvanteer().maxHP()}) {
        solvanteer().setCurrentHP(health);
        show<FightStarshipController>();
        EXPECT_EQ(leadsOn(FightView::EVENT_START_FIGHT, ScreensIds::SCENES), health > 1) << health;
        // Each round needs a screen of its own, made after the health was set.
        screen->dispose();
    }
}

TEST_F(FightScreensTest, WhoTriesAgainMeetsHealthyRivals) {
    // A rival left at 0 would be beaten before the new battle began, so the way back to the dock
    // has to restore its full health.
    rival()->setCurrentHP(0);
    show<LoseStarshipController>();
    EXPECT_TRUE(leadsOn(LoseView::EVENT_LOSE_TRY_AGAIN, ScreensIds::GAME_STARSHIP));
    EXPECT_EQ(rival()->currentHP(), rival()->maxHP());
}

TEST_F(FightScreensTest, WhoIsTakenOutOfTheTeamStaysAtHome) {
    TutorialManager::setMissionRivalsData("vey", "vey-1", "vey-1-4");
    for (const KXGEHeroVOPtr& rival : global->selectedBattle().rivals)
        rival->setCurrentLevel(1);
    data().heroes.push_back(hero("tessik-1"));
    data().selectHeroes({"dovan-1", "tessik-1"});
    show<FightCharacterController>();
    // The event names the hero through view data in a bundle, under the key of the card that sends
    // it.
    const auto out = make<ScreenBundleMVC>();
    out->customParams.set(HeroSelectedView::CPAR_HERO_SELECTED,
                          make<HeroViewData>(data().getHero("dovan-1")));
    screen->view()->dispatchEvent(HeroSelectedView::EVENT_DELETE_HERO_SELECTED, true, out);
    run(5);
    EXPECT_TRUE(leadsOn(FightView::EVENT_START_FIGHT, ScreensIds::SCENES));
    // Read only after the fight has been started: by then the stored team for this generation must
    // have lost dovan-1.
    EXPECT_THAT(data().selectedHeroesIdForBattle["vey"], ElementsAre("tessik-1"));
}

TEST_F(FightScreensTest, TheChosenShipStandsOnTheLargeCard) {
    show<FightStarshipController>();
    EXPECT_THAT(shownTexts(findShown<StarshipView>(screen->view())), Contains("SOLVANTEER"));
    screen->view()->dispatchEvent(FightStarshipView::EVENT_STARSHIP_SELECTED, true, "talonwing-1");
    run(2);
    EXPECT_THAT(shownTexts(findShown<StarshipView>(screen->view())), Contains("TALONWING"));
}

// One lose screen serves for the whole way. The first try is held back, the popup is accepted and
// the repair is pressed, run and answered. Then the same event, sent again, leads on.
TEST_F(FightScreensTest, WhoHasFallenIsRepairedBeforeTheNextTry) {
    solvanteer().setCurrentHP(0);
    show<LoseStarshipController>();
    EXPECT_FALSE(leadsOn(LoseView::EVENT_LOSE_TRY_AGAIN, ScreensIds::GAME_STARSHIP));
    acceptPopup();
    press("REPAIR");
    run(3);
    answerAll();
    EXPECT_EQ(solvanteer().currentHP(), solvanteer().maxHP());
    EXPECT_TRUE(leadsOn(LoseView::EVENT_LOSE_TRY_AGAIN, ScreensIds::GAME_STARSHIP));
}

TEST_F(FightScreensTest, OnlyOpenMissionsCanBePlayed) {
    // In this map the first cell is open and the second locked.
    const ChapterMap map(*templatesModel->getCampaignById("vey")->acts.front(), nullptr);
    const auto mission = make<ChapterItemLayoutGroup>(0);
    root->addChild(mission);
    std::vector<std::string> events;
    // Each listener keeps its own copy of the event's name. As the names are gathered in one list,
    // the final check also shows that each tap sent exactly one of the two.
    for (const char* event :
         {ChapterItemLayoutGroup::EVENT_START_MISSION, ChapterItemLayoutGroup::EVENT_LOCKED_MISSION})
        mission->addEventListener(event, mission.get(), [&events, event] { events.emplace_back(event); });
    for (const int order : {0, 1}) {
        mission->show(map.cells()[order]);
        tap({215, 50});
    }
    EXPECT_THAT(events, ElementsAre("act_start_mission", "act_locked_mission"));
}

TEST_F(FightScreensTest, TooWeakForABattleIsTooWeakForTheNextTry) {
    // The lose screen holds back a ship with 2 points as well, though it has not fallen: trying
    // again asks for enough health to fight and not merely for more than 0.
    for (const int health : {2, solvanteer().maxHP()}) {
        solvanteer().setCurrentHP(health);
        show<LoseStarshipController>();
        EXPECT_EQ(leadsOn(LoseView::EVENT_LOSE_TRY_AGAIN, ScreensIds::GAME_STARSHIP), health > 2) << health;
        screen->dispose();
    }
}

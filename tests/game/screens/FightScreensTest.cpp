#include "game/catalogue/ScreensIds.h"
#include "game/screens/crew/CrewController.h"
#include "game/screens/fight/FightStarshipController.h"
#include "game/screens/lose/LoseController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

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
        getModel<ScreenManager>()->addScreen<CrewController>(next);
        screen->view()->dispatchEvent(event, true);
        answerAll();
        return getModel<ScreenManager>()->currentScreenId() == next;
    }
};

}

TEST_F(FightScreensTest, OnlyTheHealthyGoIntoBattle) {
    for (const int health : {1, solvanteer().maxHP()}) {
        solvanteer().setCurrentHP(health);
        show<FightStarshipController>();
        EXPECT_EQ(leadsOn(FightView::EVENT_START_FIGHT, ScreensIds::SCENES), health > 1) << health;
        screen->dispose();
    }
}

TEST_F(FightScreensTest, WhoTriesAgainMeetsHealthyRivals) {
    rival()->setCurrentHP(0);
    show<LoseStarshipController>();
    EXPECT_TRUE(leadsOn(LoseView::EVENT_LOSE_TRY_AGAIN, ScreensIds::GAME_STARSHIP));
    EXPECT_EQ(rival()->currentHP(), rival()->maxHP());
}

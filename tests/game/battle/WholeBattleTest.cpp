#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gtest/gtest.h>

/// VESPARON_BATTLES=2000 makes a soak of it.
TEST(WholeBattleTest, ComputersFightUntilOneSideHasFallen) {
    const char* wanted = std::getenv("VESPARON_BATTLES");
    ComputersBattle battle{folders::source()};
    for (int number = 0; number < (wanted ? std::atoi(wanted) : 30); ++number) {
        seedChance(std::uint64_t(number));
        Random::shared().setSeed(number);
        battle.start(ComputersBattle::drawTeam(), ComputersBattle::drawTeam("-rival"));
        ASSERT_TRUE(battle.playToTheEnd(randomInteger(0, 4))) << "battle " << number << " hangs";
        const bool isUserAlive = std::ranges::any_of(battle.game().userHeroes, &KXGEHeroVO::isAlive);
        EXPECT_EQ(battle.controller->hasWon, isUserAlive);
        EXPECT_NE(isUserAlive, std::ranges::any_of(battle.game().rivalHeroes, &KXGEHeroVO::isAlive));
        EXPECT_GT(battle.controller->model()->record->turnUserCounter, 0);
        battle.controller->dispose();
    }
}

/*
 * Lets computers play whole battles of three kinds and checks that they end with the right result.
 * One battle object serves all rounds: each starts with newly drawn teams, plays to its end and is
 * disposed of before the next.
 */
#include "tests/game/GameTest.h"
#include "tests/game/battle/ComputersBattle.h"

template <class Kind>
struct WholeBattleTest : testing::Test {};
using Kinds = testing::Types<CharacterGameController, StarshipGameController, DiplomacyGameController>;
TYPED_TEST_SUITE(WholeBattleTest, Kinds);

/// VESPARON_BATTLES=2000 makes a soak of it.
TYPED_TEST(WholeBattleTest, ComputersPlayUntilOneSideHasWon) {
    const char* wanted = std::getenv("VESPARON_BATTLES");
    BattleOfComputers<TypeParam> battle{folders::source()};
    // One tip for each kind of battle, so the check below sees whether a controller asks for its
    // own.
    globalModel().tips = json("{'en': {'character': ['1'], 'starship': ['1'], 'diplomacy': ['1']}}");
    EXPECT_THAT(TypeParam().loadingTips(), testing::ElementsAre("1"));
    for (int number = 0; number < (wanted ? std::atoi(wanted) : 30); ++number) {
        // Two sources of chance are in use. Both are seeded with the battle's number, which the
        // failure message names.
        seedChance(std::uint64_t(number));
        Random::shared().setSeed(number);
        battle.start(battle.drawTeam(), battle.drawTeam("-rival"));
        ASSERT_TRUE(battle.playToTheEnd(randomInteger(0, 4))) << "battle " << number << " hangs";
        EXPECT_GT(battle.controller->model()->record->turnUserCounter, 0);
        if constexpr (std::is_same_v<TypeParam, DiplomacyGameController>) {
            const auto& talks = *battle.controller->model();
            // numTurns counts down: with 10 turns in all and 4 played by the user, it stands at 6.
            EXPECT_EQ(talks.numTurns, talks.totalTurns - talks.record->turnUserCounter);
        } else {
            const bool isUserAlive = std::ranges::any_of(battle.game().userHeroes, &KXGEHeroVO::isAlive);
            const bool isRivalAlive = std::ranges::any_of(battle.game().rivalHeroes, &KXGEHeroVO::isAlive);
            EXPECT_FALSE(isUserAlive && isRivalAlive);
            // Now and then both sides fall in one turn; then it is the side in turn that has won.
            const bool hasUserWon = isUserAlive || (!isRivalAlive && battle.board().turn() == KXPlayer::USER);
            EXPECT_EQ(battle.controller->hasWon, hasUserWon);
        }
        battle.controller->dispose();
    }
}

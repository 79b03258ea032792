/*
 * Checks on small boards dealt by hand how GameEngine weighs the draw of new gems and what it
 * reports as turns pass. Bag names the engine's draw explicitly, so that the rule itself is
 * tested.
 */
#include "game/screens/game/base/GameEngine.h"

#include "kxengine/BoardFixture.h"
#include "game/screens/game/base/CounterModifier.h"
#include "utils/Random.h"

namespace {

class GameEngineTest : public BoardFixture<GameEngine> {};

/// Lets the game's own draw through.
class Bag : public DealtBoard<GameEngine> {
public:
    using DealtBoard::DealtBoard;
    std::string drawLabel() { return GameEngine::getNewGemType({}); }
};

}

TEST_F(GameEngineTest, ScarceGemsAreDrawnMoreOften) {
    KXGlobalModel::instance().gemsLabels = {"a", "b", "c"};
    const auto bag = make<Bag>(0);
    // Twelve gems of three kinds make the share of 4, and the tickets are twice the share less
    // what lies on the board: 8 - 6, 8 - 5 and 8 - 1. With 12 tickets, 12,000 draws give about
    // 1,000 for each.
    bag->deal({"aaaa", "aabb", "bbbc"}); // a share of 4: a has 2 tickets, b 3, c 7
    Random::shared().setSeed(7);
    std::map<std::string, int> drawn;
    for (int i = 0; i < 12'000; ++i)
        ++drawn[bag->drawLabel()];
    EXPECT_NEAR(drawn["a"], 2000, 200);
    EXPECT_NEAR(drawn["b"], 3000, 200);
    EXPECT_NEAR(drawn["c"], 7000, 200);
}

TEST_F(GameEngineTest, ALineGemUnlocksAndACounterReportsOnce) {
    makeBoard({"abc"}, 0);
    board->changeGemMetaTypeAtPos({0, 0}, KXGEGem::META_TYPE_SPECIAL_HOR);
    const auto counter = make<CounterModifier>();
    counter->value = 1;
    board->changeGemModifierAtPos({2, 0}, counter);
    EXPECT_EQ(board->gemsWithModifiers().size(), 2u);

    std::vector<std::size_t> finished;
    // The counter of 1 runs out at the second update and is reported there. Later updates stay
    // silent, though its gem still counts as active.
    for (const int turn : {1, 0, 1, 0}) {
        board->setTurn(turn);
        finished.push_back(board->updateModifiersGemsOnTurn().size());
    }
    EXPECT_EQ(finished, (std::vector<std::size_t>{0, 1, 0, 0}));
    EXPECT_FALSE(board->gemAt({0, 0})->hasCounterActive());
    EXPECT_TRUE(board->gemAt({2, 0})->hasCounterActive());
}

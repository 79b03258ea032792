/*
 * Checks what GameEngine does on its board: which gems it draws, how counters run out, and whether
 * play goes on without hanging. The first two tests deal a small board by hand and ask the engine
 * directly. The last one puts a full board on the layer, lets the computer move for both sides and
 * compares the sprites with the grid after each turn.
 */
#include "game/battle/board/GameEngine.h"

#include "engine/match/KXGEEngineAI.h"
#include "game/battle/board/CounterModifier.h"
#include "kxengine/BoardFixture.h"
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
    // The tickets are twice the share less the gems on the board: 8 - 6 for a, 8 - 5 for b and 8 -
    // 1 for c. That makes 12, so 12,000 draws bring about 1,000 for each ticket.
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
    // The counter has 1 left and is reported in the first turn of side 0. The turn of side 1
    // before it does not count, and neither does a later one of side 0, as it has already been
    // reported.
    for (const int turn : {1, 0, 1, 0}) {
        board->setTurn(turn);
        finished.push_back(board->updateModifiersGemsOnTurn().size());
    }
    EXPECT_EQ(finished, (std::vector<std::size_t>{0, 1, 0, 0}));
    EXPECT_FALSE(board->gemAt({0, 0})->hasCounterActive());
    EXPECT_TRUE(board->gemAt({2, 0})->hasCounterActive());
}

/// VESPARON_TURNS=100000 makes a soak of it.
TEST_F(GameEngineTest, ComputersPlayOnAndOn) {
    auto& settings = KXGlobalModel::instance();
    settings.gemsLabels = {"orange", "purple", "blue", "yellow", "white", "red"};
    settings.gridNumGems = {8, 6};
    settings.setEngineAIClass(ClassRecord::of<KXGEEngineAI>());
    const char* wanted = std::getenv("VESPARON_TURNS");
    // A value that is not a number becomes 0 and leaves no turn to play.
    const int turns = wanted ? std::atoi(wanted) : 300;

    const auto game = make<GameEngine>(0);
    layer->stage()->addChild(game);
    int finished = 0, steps = 0, special = 0;
    game->addEventListener(KXEventTypes::TURN_FINISHED, game.get(), [&] { ++finished; });
    game->addEventListener(KXEventTypes::GEMS_MATCHED, game.get(), [&] { ++steps; });
    game->addEventListener(KXEventTypes::GEM_SPECIAL_PRODUCED, game.get(), [&] { ++special; });
    game->regenerateGrid();
    for (int i = 0; i < 20; ++i)
        layer->advance(0.1); // the first gems fly in
    for (int turn = 1; turn <= turns; ++turn) {
        // Goes through the levels 0 to 4 again and again.
        settings.engineAI()->difficultyLevel = turn % 5;
        game->changeTurn();
        game->updateModifiersGemsOnTurn();
        game->pickAIMove();
        // The limit of 1,000 steps turns a board that never finishes into a failed test instead of
        // an endless loop.
        for (int i = 0; i < 1000 && finished < turn; ++i)
            layer->advance(0.1);
        ASSERT_EQ(finished, turn) << "the board hangs";
        ASSERT_EQ(game->gems().size(), 48u);
        // Once a turn is over, all gems must be at rest: the grid knows the same type at their
        // cell, and the sprite stands exactly there and not halfway through a fall.
        for (const KXGemPtr& gem : game->gems()) {
            ASSERT_EQ(game->grid().at(gem->pos()), gem->type());
            ASSERT_EQ(gem->x(), gem->pos().x * game->gemSize());
            ASSERT_EQ(gem->y(), gem->pos().y * game->gemSize());
        }
    }
    // More matches than turns means that falling gems have made further ones.
    EXPECT_GT(steps, turns);
    EXPECT_GT(special, turns / 20);
    RecordProperty("steps", steps);
    std::printf("%d turns, %d steps, %d special gems\n", turns, steps, special);
}

/*
 * Checks how the computer player values moves and which one it picks at each level. The moves are
 * made by hand, without a board, and each carries its number as its column, so that a pick can be
 * recognised by position.x.
 */
#include "engine/match/KXGEEngineAI.h"
#include "kxengine/KXGlobalModel.h"

#include <gtest/gtest.h>

namespace {

KXMatchPtr match(const std::string& label, int size, int metaType = KXMatch::TYPE_NORMAL) {
    auto made = make<KXMatch>(label);
    made->metaType = metaType;
    for (int i = 0; i < size; ++i)
        made->addPosition({i, 0});
    return made;
}

KXMove move(int column, KXMatches matches) {
    return {{column, 0}, {1, 0}, std::move(matches)};
}

struct KXEngineAITest : testing::Test {
    // The labels give the order of the colours in valueForType: red is first, blue second.
    // "special" is not among them.
    KXEngineAITest() {
        KXGlobalModel::instance().reset();
        KXGlobalModel::instance().gemsLabels = {"red", "blue"};
    }
};

}

// A match counts its size times the colour's value times the factor for that size, and a move adds
// up its matches: 3 * 10 * 1 + 4 * 10 * 2 = 110. Blue gives 3 * 2.5 = 7.5, cut to 7. A type
// without a label or a size without a factor gives 0. Of equal moves the first wins, and index 2
// counts from zero: 110, 110, 7.
TEST_F(KXEngineAITest, WeighsColoursSizesAndFactors) {
    KXEngineAI computer;
    computer.valueForType = {10, 2.5};
    computer.criticFactor = {{"3", 1}, {"4", 2}};
    KXMoves moves = {move(0, {match("red", 3), match("red", 4)}), move(1, {match("blue", 3)}),
                     move(2, {match("special", 2)}), move(3, {match("red", 6)}),
                     move(4, {match("red", 3), match("red", 4)})};
    EXPECT_EQ(computer.pickBestMoveFromGrid(moves).position.x, 0);
    EXPECT_EQ(computer.pickWorstMoveFromGrid(moves).position.x, 2);
    EXPECT_EQ(computer.pickSelectedMoveForGrid(moves, 2).position.x, 1);
    EXPECT_EQ(computer.pickSelectedMoveForGrid(moves, 99).value, 0);
    std::vector<int> values;
    for (const KXMove& valued : moves)
        values.push_back(valued.value);
    EXPECT_EQ(values, (std::vector<int>{110, 7, 0, 0, 110}));

    KXMoves none;
    EXPECT_THROW(computer.pickMoveForGrid(none), Error);
}

TEST_F(KXEngineAITest, LevelsDifferInWhatTheySee) {
    const KXMoves all = {move(0, {match("red", 3)}),
                         move(1, {match("red", 4)}),
                         move(2, {match("blue", 3, KXMatch::TYPE_SPECIAL_HOR)}),
                         move(3, {match("blue", 3, KXMatch::TYPE_SPECIAL_HOR_AND_VER)}),
                         move(4, {match("special", 2, KXMatch::TYPE_SPECIAL)}),
                         move(5, {match("blue", 5)})};
    struct Case {
        int level, offered, picked;
    };
    // Each row offers only the first moves of the list. With two on offer, level 0 takes the three
    // and level 4 the four; with all six, level 2 takes the cross-shaped special and level 3 the
    // five. Level 9 picks as 4 does.
    const Case cases[] = {{0, 2, 0}, {2, 6, 3}, {2, 3, 2}, {3, 6, 5},
                          {3, 5, 4}, {4, 5, 4}, {4, 2, 1}, {9, 2, 1}};
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << "level " << c.level << ", " << c.offered << " moves");
        KXGEEngineAI computer;
        computer.difficultyLevel = c.level;
        KXMoves moves(all.begin(), all.begin() + c.offered);
        EXPECT_EQ(computer.pickMoveForGrid(moves).position.x, c.picked);
    }
}

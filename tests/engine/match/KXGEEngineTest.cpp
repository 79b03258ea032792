/*
 * Plays swaps on small boards drawn as rows of letters, where x marks the gems that are to match.
 * A test sets up the board, swaps, and advances 0.35 seconds, to the moment when matched gems are
 * gone and new ones haven't come; holes, events and reported matches are read then. settle() lets
 * the board fill up again.
 */
#include "engine/match/KXGEEngine.h"

#include "kxengine/BoardFixture.h"

using namespace KXEventTypes;

namespace {

class KXGEEngineTest : public BoardFixture<KXGEEngine> {
protected:
    // Changing the meta type gives the gem a modifier that locks it, and removing the modifier
    // makes it ready to go off. The events of this set-up are dropped, but one empty entry stays
    // so that events.back() can be read.
    void makeLine(Cell cell, int metaType, bool isLocked = false) {
        board->changeGemMetaTypeAtPos(cell, metaType);
        if (!isLocked) board->changeGemModifierAtPos(cell, nullptr);
        events = {""};
    }
    /// The cells that hold no gem while the step is destroyed.
    int holes() const {
        int number = 0;
        board->grid().forEach([&](Cell cell) { number += board->grid().isEmpty(cell); });
        return number;
    }
};

constexpr int SPECIAL = KXGEGem::META_TYPE_SPECIAL, HOR = KXGEGem::META_TYPE_SPECIAL_HOR,
              VER = KXGEGem::META_TYPE_SPECIAL_VER;

}

TEST_F(KXGEEngineTest, LargeMatchesLeaveGemsThatDoMore) {
    struct Case {
        const char* name;
        Rows rows;
        Cell from, to;
        int metaType; // of the gem left on the swapped cell
    };
    // Each swap brings the missing x into its line. In the row of four, the x from 2,0 drops to
    // 2,1 and closes "xx.x". The L joins three in column 1 with three in row 2, five gems in all,
    // and so counts like a row of five.
    const Case cases[] = {
        {"three", {"abxcd", "exfxg", "hijkl"}, {2, 0}, {2, 1}, 0},
        {"a row of four", {"abxcd", "xxfxg", "hijkl"}, {2, 0}, {2, 1}, HOR},
        {"a column of four", {"axb", "cxd", "xef", "gxh"}, {0, 2}, {1, 2}, VER},
        {"a row of five", {"abxcd", "xxfxx", "hijkl"}, {2, 0}, {2, 1}, SPECIAL},
        {"an L", {"axbc", "dxef", "xgxx", "hijk"}, {0, 2}, {1, 2}, SPECIAL},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        events.clear();
        makeBoard(c.rows);
        board->swap(c.from, c.to);
        advance(0.35);
        const KXGEGemPtr gem = board->gemAt(c.to);
        ASSERT_EQ(gem != nullptr, c.metaType != 0);
        // A plain three leaves its cell empty, so there is nothing more to look at.
        if (!gem) continue;
        EXPECT_EQ(gem->metaType(), c.metaType);
        EXPECT_EQ(gem->type(), c.metaType == SPECIAL ? "special" : "x");
        // Line gems arrive locked by a counter, while the special one can be used at once.
        EXPECT_EQ(gem->hasCounterActive(), c.metaType != SPECIAL);
        EXPECT_EQ(events.back(), GEM_SPECIAL_PRODUCED);
    }
}

TEST_F(KXGEEngineTest, MatchesThatShareGemsEachLeaveTheirOwn) {
    // The three runs share their corners at 2,0 and 2,2, and leave two special gems, not three.
    // The swapped cells lie outside the runs, so neither can serve as the place for a new gem.
    // Twenty rounds would show a result that hangs on chance.
    for (int i = 0; i < 20; ++i) {
        makeBoard({"xxxab", "cdxef", "ghxxx"}); // a staircase of three runs
        events.clear();
        board->swapGems({0, 1}, {3, 1});
        advance(0.35);
        const auto special = std::ranges::count_if(board->gems(), [](const auto& gem) {
            return gem->type() == KXGlobalConstants::GEMS_SPECIAL_LABEL;
        });
        EXPECT_EQ(special, 2);
        EXPECT_EQ(std::ranges::count(events, GEM_SPECIAL_PRODUCED), 2);
    }
}

TEST_F(KXGEEngineTest, SpecialGemsInALineLeaveNothing) {
    makeBoard({"abcde", "fghij"});
    for (int x = 0; x < 4; ++x)
        board->changeGemMetaTypeAtPos({x, 0}, SPECIAL);
    events.clear();
    // Swaps two plain gems in the other row, just to have the board look for matches. The four
    // specials above then go as a run, but a run of four of these must not produce another.
    board->swapGems({0, 1}, {1, 1});
    advance(0.35);
    EXPECT_EQ(events.front(), GEMS_MATCHED);
    EXPECT_FALSE(board->gemAt({0, 0}));
    EXPECT_EQ(std::ranges::count(events, GEM_SPECIAL_PRODUCED), 0);
}

TEST_F(KXGEEngineTest, LineGemsSetEachOtherOffUnlessLocked) {
    const Rows rows = {"abcdef", //
                       "ghxijk", //
                       "xxlmno", //
                       "pqrstu"};
    struct Case {
        const char* name;
        std::vector<std::tuple<Cell, int, bool>> lines;
        int holes;
    };
    // The swap completes three x in row 2, and its gem at 0,2 may set off the row. A row has 6
    // cells and a column 4, and crossings count once: 6 + 4 - 1 = 9, and with the second row 9 + 6
    // - 1 = 14. A locked gem on the row is cleared but doesn't set off its column.
    const Case cases[] = {
        {"a row", {{{0, 2}, HOR, false}}, 6},
        {"a locked gem is a plain one", {{{0, 2}, HOR, true}}, 3},
        {"a row and the column that it crosses", {{{0, 2}, HOR, false}, {{4, 2}, VER, false}}, 9},
        {"a locked gem on the row", {{{0, 2}, HOR, false}, {{4, 2}, VER, true}}, 6},
        {"a chain of three", {{{0, 2}, HOR, false}, {{4, 2}, VER, false}, {{4, 0}, HOR, false}}, 14},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        makeBoard(rows);
        for (const auto& [cell, metaType, isLocked] : c.lines)
            makeLine(cell, metaType, isLocked);
        plays.clear();
        board->swap({2, 1}, {2, 2});
        advance(0.35);
        EXPECT_EQ(holes(), c.holes);
        // Matches and additional matches together must name each cleared gem once; a gem reported
        // twice would make the sum larger than the number of holes.
        int reported = 0;
        for (const auto& matches : {plays.at(0)->matches, plays[0]->getAdditionalMatches()})
            for (const auto& match : matches)
                reported += match->numGemsMatched();
        EXPECT_EQ(reported, c.holes);
        settle();
        EXPECT_EQ(holes(), 0);
    }
}

TEST_F(KXGEEngineTest, ASpecialGemClearsTheColourThatItMeets) {
    makeBoard({"abcx", //
               "xefg", //
               "hxij"});
    // The letters alone allow no match by one swap, so the only moves are the special gem's own,
    // to its two neighbours. Swapped with an x, it takes the three x on the board and itself, four
    // gems, wherever they stand.
    makeLine({0, 0}, SPECIAL);
    EXPECT_TRUE(board->gridIsValid());
    EXPECT_EQ(board->availableMoves().size(), 2u); // right and down, found once each
    EXPECT_FALSE(board->gridIsValid(true));

    board->swap({0, 0}, {0, 1});
    advance(0.35);
    EXPECT_EQ(board->picture(), (Rows{".bc.", ".efg", "h.ij"}));
    ASSERT_EQ(plays.size(), 1u);
    EXPECT_EQ(plays[0]->matches[0]->type, "x");
    EXPECT_EQ(plays[0]->matches[0]->numGemsMatched(), 4);
    settle();
    EXPECT_EQ(events.back(), TURN_FINISHED);

    board->deal({"ab", "cd"});
    makeLine({0, 0}, SPECIAL);
    makeLine({1, 0}, SPECIAL);
    // Two special gems have no colour to clear, so the swap is refused. It gets 0.7 seconds, twice
    // the time of the other swaps here.
    board->swap({0, 0}, {1, 0});
    advance(0.7);
    EXPECT_EQ(events.back(), GEMS_INTERCHANGED_WRONG);
}

TEST_F(KXGEEngineTest, CountersRunOutOnTheirSidesTurns) {
    makeBoard({"abc"});
    const auto counter = make<KXGECounterModifier>();
    counter->value = 2;
    counter->playerType = KXPlayer::RIVAL;
    board->changeGemModifierAtPos({1, 0}, counter);
    std::vector<bool> finished;
    // The counter belongs to the rival, so only turn 1 lowers it: 2, 1 after the second step, 0
    // after the fourth. The steps with turn 0 leave it as it is.
    for (const int turn : {0, 1, 0, 1}) {
        board->setTurn(turn);
        finished.push_back(!board->updateModifiersGemsOnTurn().empty());
    }
    EXPECT_EQ(finished, (std::vector<bool>{false, false, false, true}));
    EXPECT_EQ(events, (std::vector<std::string>{COUNTER_FINISHED}));
    EXPECT_FALSE(board->gemAt({1, 0})->hasCounterActive());

    makeLine({0, 0}, HOR, true);
    // A new colour turns the line gem back into a plain one but keeps its modifier.
    board->changeGemTypeAtPos({0, 0}, "z");
    EXPECT_EQ(board->gemAt({0, 0})->metaType(), KXGEGem::META_TYPE_GEM);
    EXPECT_TRUE(board->gemAt({0, 0})->hasModifier());
    EXPECT_EQ(board->picture()[0], "zbc");
}

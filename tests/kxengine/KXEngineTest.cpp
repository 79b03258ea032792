/*
 * Checks the matching engine on boards small enough to follow by eye: finding matches, swapping,
 * falling and cascading, the powers, the rescue of boards without a move, and the passing of
 * turns. A test deals a picture, makes a move or uses a power, lets time pass, and then compares
 * the events in their order with the new picture. Where new gems matter, nextGems fixes them
 * beforehand. One test uses the engine's own random gems instead.
 */
#include "kxengine/BoardFixture.h"

#include "kxengine/KXEngine.h"

using namespace KXEventTypes;
using KXEngineTest = BoardFixture<KXEngine>;

TEST_F(KXEngineTest, FindsEachGroupOnce) {
    struct Case {
        const char* name;
        Rows rows;
        std::vector<std::pair<int, int>> matches; // gems and direction, in the order found
    };
    // Direction is 1 for a row and 0 for a column, and an L counts as 1. Its corner counts once: 3
    // + 3 - 1 = 5 gems. In the staircase both rows cross the same column, so its three gems belong
    // to both matches.
    const Case cases[] = {
        {"a row of three", {"abcd", "xxxe", "fghi"}, {{3, 1}}},
        {"a column of three", {"xbcd", "xefg", "xhij"}, {{3, 0}}},
        {"an L is one match", {"xbcd", "xefg", "xxxi"}, {{5, 1}}},
        {"two beside a run add nothing", {"xbcd", "xxfg", "xhij"}, {{3, 0}}},
        {"two colours", {"xxxd", "yyyg", "ahij"}, {{3, 1}, {3, 1}}},
        {"a staircase is two matches that share gems", {"xxxa", "bcxd", "efxxx"}, {{5, 1}, {5, 1}}},
        {"nothing", {"abab", "baba", "abab"}, {}},
    };
    for (Case c : cases) {
        SCOPED_TRACE(c.name);
        std::size_t width = 0;
        for (const auto& row : c.rows)
            width = std::max(width, row.size());
        // Makes all rows equally long, as deal() needs: "xxxa" in the staircase becomes "xxxaA".
        // Each row starts again at 'A', so three short rows in succession would make a match of
        // their own.
        for (auto& row : c.rows)
            for (char filler = 'A'; row.size() < width; ++filler)
                row += filler;
        makeBoard(c.rows);
        EXPECT_EQ(board->lookForMatchesInGrid(), !c.matches.empty());
        board->lookForRedundantMatches();
        std::vector<std::pair<int, int>> found;
        for (const auto& match : board->detectedMatches())
            found.emplace_back(match->numGemsMatched(), match->direction);
        EXPECT_EQ(found, c.matches);
    }
}

TEST_F(KXEngineTest, EffectsOfAMatchStandAtItsCrossingOrInItsMiddle) {
    makeBoard({"xbcd", "xefg", "xxxi"});
    const auto at = [&](const Rows& rows) {
        board->deal(rows);
        board->lookForMatchesInGrid();
        board->lookForRedundantMatches();
        const Point point = board->getCoordinatesForMatch(*board->detectedMatches().at(0));
        // Takes off the board's place and divides by the gem size, which gives the point in cells.
        return Point{(point.x - board->x()) / board->gemSize(), (point.y - board->y()) / board->gemSize()};
    };
    EXPECT_EQ(at({"xbcd", "xefg", "xxxi"}), (Point{0, 2}));
    // The run covers columns 1 to 4, so its middle is (1 + 4) / 2 = 2.5.
    EXPECT_EQ(at({"abcde", "fxxxx", "ghijk"}), (Point{2.5, 1}));
}

TEST_F(KXEngineTest, ASwapWithoutAMatchComesBack) {
    const Rows rows = {"abcd", "efgh", "ijkl"};
    makeBoard(rows);
    board->swap({0, 0}, {1, 0});
    // No second swap may begin while the gems are on their way.
    EXPECT_FALSE(board->isEnabled());
    advance(0.7);
    EXPECT_EQ(events, (std::vector<std::string>{GEMS_INTERCHANGED, GEMS_INTERCHANGED_WRONG}));
    EXPECT_EQ(board->picture(), rows);
    EXPECT_EQ(board->getGemAtPos({0, 0})->x(), 0);
    EXPECT_TRUE(board->isEnabled());
}

TEST_F(KXEngineTest, AMatchFallsAndCascadesToTheEndOfTheTurn) {
    makeBoard({"axbc", //
               "dyef", //
               "yzyg"});
    // The swap completes "yyy"; x falls into its gap, and three new gems match on top of the columns.
    board->nextGems = {"n", "n", "n", "1", "2", "3"};
    board->swap({1, 1}, {1, 2});
    settle();
    EXPECT_EQ(events,
              (std::vector<std::string>{GEMS_INTERCHANGED, GEMS_MATCHED, GEMS_MATCHED, TURN_FINISHED}));
    // After the first fall the rows are "nnnc", "axbf" and "dzeg". Then the three n vanish, and 1,
    // 2 and 3 take their places.
    EXPECT_EQ(board->picture(), (Rows{"123c", "axbf", "dzeg"}));
    EXPECT_EQ(board->gems().size(), 12u);
    EXPECT_EQ(board->drawnFor, (Cells{{0, 0}, {1, 0}, {2, 0}, {0, 0}, {1, 0}, {2, 0}}));
    ASSERT_EQ(plays.size(), 2u);
    // The cell to which the swap brought the y that completed the row.
    EXPECT_EQ(plays[0]->matches[0]->positionGemTouch, (Cell{1, 2}));
}

TEST_F(KXEngineTest, PowersChangeTheBoardAndHearTheEnd) {
    const Rows rows = {"abcd", "efgh", "ijkl"};
    makeBoard(rows);
    // The two corners make no match, so the recheck is over within the call and nothing has to
    // fall.
    board->swapGems({0, 0}, {3, 2});
    EXPECT_EQ(events, (std::vector<std::string>{RECHECK_FOR_MATCHES_COMPLETE}));
    EXPECT_EQ(board->picture()[0], "lbcd");

    // The empty text replaces the end recorded above, at which settle() would stop before anything
    // has happened.
    events = {""};
    // The second argument names the cells to spare, here the g.
    board->destroyRow(1, {{2, 1}});
    EXPECT_EQ(board->picture()[1], "..g.");
    // This cell is already empty, yet the call has to set the falling and refilling in motion and
    // finish the turn.
    board->destroyGemsAtPositions({{0, 1}}, true);
    settle();
    EXPECT_EQ(events.back(), TURN_FINISHED);
    EXPECT_EQ(board->gems().size(), 12u);

    events = {""};
    board->deal(rows);
    board->changeGemsTypes({{"z", {{0, 0}, {1, 0}, {2, 0}}}});
    settle();
    // Unlike the destruction above, a change of gems ends with the recheck and doesn't finish the
    // turn, even though it made a match.
    EXPECT_EQ(events, (std::vector<std::string>{"", GEMS_MATCHED, RECHECK_FOR_MATCHES_COMPLETE}));

    events = {""};
    board->destroyArea({0, 0}, 1);
    EXPECT_EQ(board->picture()[0].substr(0, 2), "..");
    // The gaps are still open here, so a disposed board must drop the rest of its work: only the
    // empty text remains in events.
    board->dispose();
    advance(3);
    EXPECT_EQ(events.size(), 1u);
}

TEST_F(KXEngineTest, EveryNewBoardCanBePlayed) {
    auto& settings = KXGlobalModel::instance();
    settings.gemsLabels = {"a", "b", "c", "d", "e", "f"};
    settings.gridNumGems = {8, 6};
    // Derives from the engine directly, because DealtBoard would hand out numbers instead of
    // drawing from gemsLabels.
    class Board : public KXEngine {
    public:
        using KXEngine::lookForMatchesInGrid;
    };
    const auto random = make<Board>();
    layer->stage()->addChild(random);
    for (int i = 0; i < 100; ++i) {
        bool isReady = false;
        random->regenerateGrid([&] { isReady = true; });
        // The grid has to be playable as soon as the call returns, while the callback may take
        // half a second more.
        EXPECT_FALSE(random->lookForMatchesInGrid());
        EXPECT_TRUE(random->gridIsValid());
        advance(0.5);
        EXPECT_TRUE(isReady);
    }
}

TEST_F(KXEngineTest, AStuckBoardIsShuffledAndAHopelessOneReplaced) {
    KXGlobalModel::instance().gemsLabels = {"a", "b", "c", "d", "e", "f"};
    // Equal counts before and after show that the gems were only moved and none was replaced.
    const auto count = [&] {
        std::map<std::string, int> labels;
        board->grid().forEach([&](Cell cell) { ++labels[board->grid().at(cell)]; });
        return labels;
    };
    makeBoard({"abcab", "cabca", "bcabc", "abcab"}); // diagonals: no move
    EXPECT_FALSE(board->gridIsValid());
    const auto before = count();
    board->enablePlayerMove();
    advance(1);
    EXPECT_TRUE(board->isEnabled());
    EXPECT_TRUE(board->gridIsValid());
    EXPECT_EQ(count(), before);

    // Twenty equal gems match in whatever order they lie, so only new ones can help.
    board->deal({"xxxxx", "xxxxx", "xxxxx", "xxxxx"});
    board->nextGems.clear();
    // Hands out a, b, c, d, e over and over: i = 4 gives 28 % 6 = 4, an e, and i = 5 gives 36 % 6
    // = 0, an a again. The large supply leaves room for many attempts.
    for (int i = 0; i < 100'000; ++i)
        board->nextGems.push_back(std::string(1, char('a' + (i * 7 + i / 5) % 6)));
    board->reorderGrid();
    EXPECT_FALSE(board->lookForMatchesInGrid());
}

TEST_F(KXEngineTest, TurnsPassByThemselvesOnDemand) {
    KXGlobalModel::instance().autoSwitchTurns = true;
    makeBoard({"axbc", "dyef", "yzyg", "hxxi"});
    board->swap({1, 1}, {1, 2});
    settle();
    // settle() stops at the end of the turn, and the turn passes to the computer only some time
    // after that.
    EXPECT_EQ(board->turn(), KXTurn::PLAYER_TURN);
    board->nextGems = {"x", "p", "q"};
    // Two swaps are open to the computer: h with the x below it gives "xxx" in the fourth row, and
    // the y in the second column with the z below it gives "yyy" in the third.
    board->deal({"axbc", "dyef", "yzyg", "hxxi", "xjkl"});
    events = {""};
    advance(0.6); // the computer sees the row that the player left
    EXPECT_EQ(board->turn(), KXTurn::AI_TURN);
    settle();
    EXPECT_EQ(board->turn(), KXTurn::PLAYER_TURN);
    EXPECT_TRUE(board->isEnabled());
}

TEST_F(KXEngineTest, NothingKeepsAGemThatHasGivenAHint) {
    makeBoard({"ab"});
    board->highlightGemAtPosition({0, 0});
    // A weak pointer, so that the test itself doesn't keep the gem alive.
    const std::weak_ptr gem = board->getGemAtPos({0, 0});
    advance(2);
    // Both have to go, since the board is also a child of the layer's stage.
    board.reset();
    layer.reset();
    EXPECT_TRUE(gem.expired());
}

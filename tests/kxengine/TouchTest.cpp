/*
 * Plays taps and swipes on a dealt KXEngine board and checks which events it sends and which gems
 * stay picked. makeBoard fills the shared KXGlobalModel first, because the board is built from its
 * grid and textures, and then notes four event types in told. The gesture helpers turn cells into
 * stage points and send touch phases, while wait moves the layer's clock so that swaps, falls and
 * hints can run. The first test replays a table of gestures on a fresh board per row; the second
 * follows the timing of the hint.
 */
#include "kxengine/BoardFixture.h"
#include "tests/platform/lattice/LayerTest.h"

#include "kxengine/KXEngine.h"

using namespace KXEventTypes;

namespace {

constexpr int SIZE = 80; // of a gem
// No letter occurs twice, so no swap on this board can make a row. Cells are written as {column,
// row}: {1, 1} is the f.
const Rows NO_MATCH = {"abcd", "efgh", "ijkl"};

/// A board that is played with fingers.
struct KXEngineTouchTest : LayerTest {
    std::shared_ptr<DealtBoard<KXEngine>> board;

    // Can be called again within a test: the old board is disposed of before the next one is
    // added. The rows must be equally long, since the first one gives the number of columns.
    void makeBoard(const Rows& rows) {
        auto& settings = KXGlobalModel::instance();
        settings.reset();
        settings.gridNumGems = {int(rows[0].size()), int(rows.size())};
        settings.gridSize = {double(SIZE * rows[0].size()), double(SIZE * rows.size())};
        // Leaves 80 - 20 = 60 for a gem, and 60 / 80 is the scale of 0.75 at which the hint test
        // expects gems to rest.
        settings.gridGemPadding = SIZE / 4;
        const auto light = lattice::Texture::fromColor(SIZE, SIZE, 0xFFFFFF);
        settings.globalAssetsManager()->addTexture(settings.gemsEffectLabel, light);
        for (const std::string& row : rows)
            for (const char gem : row)
                settings.globalAssetsManager()->addTexture(std::string(1, gem), light);
        if (board) board->dispose();
        board = add(make<DealtBoard<KXEngine>>(), SIZE, SIZE);
        board->deal(rows);
        for (const char* type : {GEM_SELECTED, GEMS_INTERCHANGED, GEMS_INTERCHANGED_WRONG, GEMS_MATCHED})
            board->addEventListener(type, board.get(), [this](Event& event) { note(event.type); });
        board->onGridGenerated();
        // Drops whatever the setup itself has noted, so that told holds the events of the play
        // alone.
        told.clear();
    }
    // The board lies at (80, 80) and a gem is placed by its middle, so cell {1, 0} has its middle
    // at 80 * 2 = 160 across and 80 * 1 = 80 down on the stage.
    static Point middleOf(Cell cell) { return {SIZE * (cell.x + 1.0), SIZE * (cell.y + 1.0)}; }
    void drag(Point from, Point to) {
        touch(Phase::BEGAN, from);
        touch(Phase::MOVED, to);
        touch(Phase::ENDED, to);
    }
    void tap(Cell cell) { drag(middleOf(cell), middleOf(cell)); }
    void swipe(Cell cell, Cell step) { drag(middleOf(cell), middleOf(cell + step)); }
    // Goes in steps of 0.05 seconds, as an animation would see frames. Rounding may add one more
    // step, so the tests keep their distance from exact moments.
    void wait(double seconds) {
        for (; seconds > 0; seconds -= 0.05)
            layer->advance(0.05);
    }
    double scaleOf(Cell cell) const { return board->getGemAtPos(cell)->scale(); }
};

}

TEST_F(KXEngineTouchTest, TapsAndSwipesPickAndSwapGems) {
    const struct {
        const char* name;
        std::function<void()> play;
        std::vector<std::string> told;
        Cells picked;
    } CASES[] = {
        {"a tap and one on the neighbour",
         [&] {
             tap({1, 1}), tap({2, 1});
         },
         {GEM_SELECTED, GEMS_INTERCHANGED},
         {{1, 1}, {2, 1}}},
        {"a tap at the edge of a gem that shrinks under the finger",
         [&] {
             const auto gem = board->getGemAtPos({1, 1});
             // One unit inside the gem's border. Once the scale is halved the finger lies outside
             // the gem, yet lifting it must still count as a tap.
             const Point edge{middleOf({1, 1}).x + gem->width() / 2 - 1, middleOf({1, 1}).y};
             touch(Phase::BEGAN, edge);
             gem->setScale(gem->scale() / 2);
             touch(Phase::ENDED, edge);
         },
         {GEM_SELECTED},
         {{1, 1}}},
        {"a tap and one further away",
         [&] {
             tap({1, 1}), tap({3, 1});
         },
         {GEM_SELECTED, GEM_SELECTED},
         {{3, 1}}},
        {"a swipe",
         [&] {
             swipe({1, 1}, {0, -1});
         },
         {GEMS_INTERCHANGED},
         {}},
        {"a swipe while another finger rests",
         [&] {
             touch(Phase::BEGAN, middleOf({1, 1})), touch(Phase::BEGAN, middleOf({3, 2}), 1);
             touch(Phase::MOVED, middleOf({1, 0}));
             wait(0.05);
             // Row 1 rests at y = 80 on the board, so a smaller y shows that the swap is already
             // moving although the second finger is still down.
             EXPECT_LT(board->getGemAtPos({1, 1})->y(), SIZE);
         },
         {GEMS_INTERCHANGED},
         {}},
        {"a swipe over the edge",
         [&] {
             swipe({0, 1}, {-1, 0});
         },
         {},
         {}},
        {"a finger that leaves beside its gem",
         [&] {
             // The first cell reaches from 40 to 120 on the stage, so the finger starts inside it
             // and ends just past its border, far from the neighbour's middle at 160.
             drag({115, 80}, {125, 80});
         },
         {},
         {}},
        {"gems for a power",
         [&] {
             // With flux disabled, a tap on a neighbour picks a second gem instead of swapping the
             // two.
             board->setFluxEnabled(false), tap({1, 1}), tap({2, 1});
         },
         {GEM_SELECTED, GEM_SELECTED},
         {{1, 1}, {2, 1}}},
        {"a gem for a power that a finger leaves again",
         [&] {
             board->setFluxEnabled(false), tap({1, 1}), swipe({1, 1}, {1, 0});
         },
         {GEM_SELECTED},
         {{1, 1}}},
        {"a picked gem that a power destroys",
         [&] {
             tap({1, 1});
             // Decides what drops in for the destroyed gem. Were the lost pick still remembered,
             // the tap on {1, 0} would be a swap with its neighbour and not a new selection.
             board->nextGems = {"a"};
             board->destroyGemsAtPositions({{1, 1}});
             wait(3);
             tap({1, 0});
         },
         {GEM_SELECTED, GEM_SELECTED},
         {{1, 0}}},
        {"a gem that a choice had switched off",
         [&] {
             board->disableGemsExceptType({"a"}), board->enableAllGems(), tap({1, 1});
         },
         {GEM_SELECTED},
         {{1, 1}}},
        {"a pick that a power has dropped",
         [&] {
             // The two cells are neighbours, so a second GEM_SELECTED proves that enableAllGems
             // has forgotten the first pick.
             tap({1, 1}), board->enableAllGems(), tap({1, 0});
         },
         {GEM_SELECTED, GEM_SELECTED},
         {{1, 0}}},
    };
    for (const auto& [name, play, expected, picked] : CASES) {
        SCOPED_TRACE(name);
        makeBoard(NO_MATCH);
        play();
        // Compared before the board gets its extra second, so a swap that matches nothing counts
        // here as GEMS_INTERCHANGED alone.
        EXPECT_EQ(told, expected);
        Cells found;
        for (const KXGemPtr& gem : board->gems())
            if (gem->selected()) found.push_back(gem->pos());
        EXPECT_THAT(found, testing::UnorderedElementsAreArray(picked));
        // Gives a swap time to finish; after that the board must accept input again.
        wait(1);
        EXPECT_TRUE(board->isEnabled());
    }
}

TEST_F(KXEngineTouchTest, AHintShowsALegalMoveUntilAGemIsTouched) {
    makeBoard({"axbc", "xdxe", "fghi"}); // only the x between the others makes a row
    // No hint yet after 4.5 seconds, but one is under way at 5.3. Both gems of the move pulse: the
    // x at {1, 0} and the d below it, whose swap fills row 1 with three x.
    wait(4.5);
    EXPECT_EQ(scaleOf({1, 0}), 0.75);
    wait(0.8);
    EXPECT_GT(scaleOf({1, 0}), 1);
    EXPECT_GT(scaleOf({1, 1}), 1);
    tap({1, 0});
    wait(2);
    EXPECT_EQ(scaleOf({1, 0}), 0.75) << "the pulse has ended where the gem belongs";
    // Adds up to 5.3 seconds since the tap, so the touch has started the waiting time anew.
    wait(3.3);
    EXPECT_GT(scaleOf({1, 0}), 1) << "the next hint comes all the same";
    swipe({1, 0}, {0, 1});
    // Read without any wait: the swipe must stop the pulse at once and put the scale back before
    // the gems move.
    EXPECT_EQ(scaleOf({1, 1}), 0.75);
    wait(0.7);
    EXPECT_EQ(told, (std::vector<std::string>{GEM_SELECTED, GEMS_INTERCHANGED, GEMS_MATCHED}));
}

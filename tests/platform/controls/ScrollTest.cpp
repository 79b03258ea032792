/*
 * Drives ScrollContainer and List with simulated fingers and frames, and checks where the content
 * comes to rest, which events are told and which cells exist. Positions grow as the content moves
 * left or up, and a finger can pull them past the ends for a while. Lists make their cells during
 * layout, so a frame or validate has to come between a change and a look at the renderers. All
 * lists here use the same measures: a view 950 high over cells of 100.
 */
#include "platform/controls/Button.h"
#include "platform/controls/List.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "platform/tween/Tweening.h"
#include "tests/platform/lattice/LayerTest.h"

namespace controls {

using lattice::Quad;
using testing::ElementsAre;
using testing::IsEmpty;

/// 100 high and as wide as the list; shows a number.
class Cell : public ItemRenderer {
public:
    int commits = 0, shown = -1;
    static int made;

protected:
    void initialize() override {
        ++made;
        addChild(make<Quad>(600, 100));
    }
    void commitData() override {
        ++commits;
        shown = toInteger(data());
        if (shown < 0) throw Error("no such number");
    }
};
int Cell::made = 0;

struct ScrollTest : LayerTest {
    void listen(const std::shared_ptr<ScrollContainer>& container) {
        for (const char* type : {"scrollStart", "scrollComplete"})
            container->addEventListener(type, container.get(), [this, type] { note(type); });
    }
    /// In 60 frames a second.
    void swipe(Point from, Point to, double seconds = 0.15) {
        touch(Phase::BEGAN, from);
        const int steps = static_cast<int>(seconds * 60);
        for (int i = 1; i <= steps; ++i) {
            const double part = double(i) / steps;
            runtime::TouchInput input(0, Phase::MOVED,
                                      {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
            application->stage()->dispatchEvent(input);
            layer->advance(1.0 / 60);
        }
        touch(Phase::ENDED, to);
    }
    void play(double seconds) {
        for (; seconds > 0; seconds -= 1.0 / 60)
            layer->advance(1.0 / 60);
    }
    // The list comes back without a parent and not yet laid out, so that a test can still set it
    // up first. The count of cells restarts here.
    std::shared_ptr<List> numbers(int count) {
        const auto list = make<List>([] { return make<Cell>(); });
        list->setSize(600, 950);
        auto collection = make<ListCollection>();
        for (int i = 0; i < count; ++i)
            collection->add(i);
        list->setCollection(collection);
        Cell::made = 0;
        return list;
    }
    // Gives -1 if the item has no cell at present, which is also what a cell shows before its
    // first commit.
    static int shownBy(const List& list, int index) {
        const auto cell = std::static_pointer_cast<Cell>(list.rendererAt(index));
        return cell ? cell->shown : -1;
    }
    /// Three pages of 580, each in the middle of the stage.
    std::shared_ptr<ScrollContainer> carousel() {
        const auto pages =
            make<ScrollContainer>(HorizontalLayout{.gap = 60, .paddingRight = 30, .paddingLeft = 30});
        pages->setSize(640, 700);
        pages->setSnapToPages(true);
        for (int i = 0; i < 3; ++i)
            pages->addChild(make<Quad>(580, 700));
        return pages;
    }
};

TEST_F(ScrollTest, ACarouselSnapsToThePageThatIsNearestOrNext) {
    const auto pages = carousel();
    pages->validate();
    EXPECT_EQ(pages->childAt(2)->x(), 1310);
    add(pages);
    listen(pages);

    // Just 100 of 640, less than half a page, so it is the speed that turns the page.
    swipe({500, 100}, {400, 110}); // a flick
    EXPECT_EQ(pages->pageIndex(), 1) << "it is on its way";
    play(0.5);
    EXPECT_EQ(pages->horizontalScrollPosition(), 640);
    EXPECT_THAT(told, ElementsAre("scrollStart", "scrollComplete"));

    touch(Phase::BEGAN, {500, 100}); // a slow drag over less than half a page
    touch(Phase::MOVED, {450, 100});
    touch(Phase::MOVED, {300, 100});
    // The finger rests before it lifts, which uses up its speed. The distance of 200 is below half
    // a page, so page 1 comes back.
    play(0.4);
    touch(Phase::ENDED, {300, 100});
    play(0.5);
    EXPECT_EQ(pages->pageIndex(), 1);
    swipe({400, 100}, {500, 110});
    play(0.05);
    // Touching the moving pages stops them; lifting the finger must still send them on to a page
    // and not leave them in between.
    touch(Phase::BEGAN, {500, 100}); // a tap meanwhile
    touch(Phase::ENDED, {500, 100});
    play(0.6);
    EXPECT_EQ(pages->pageIndex(), 0);
    swipe({100, 100}, {600, 100}); // there is nothing before the first one
    // The content follows the finger past the first page, where positions are negative, and
    // returns to exactly 0 after the release.
    EXPECT_LT(pages->horizontalScrollPosition(), -50);
    play(0.6);
    EXPECT_EQ(pages->horizontalScrollPosition(), 0);
}

TEST_F(ScrollTest, ACallOfTheSameLengthFindsTheContainerArrived) {
    const auto pages = add(carousel());
    listen(pages);
    layer->advance(0.01);
    pages->scrollToPage(2, 0.3);
    // Started after the scroll with the same length. The scroll must have arrived and told so
    // before this call runs, so that code timed like this sees the final position.
    lattice::juggler().delayCall(pages.get(), 0.3, [&] { note(toText(pages->horizontalScrollPosition())); });
    play(0.35);
    EXPECT_THAT(told, ElementsAre("scrollStart", "scrollComplete", "1280"));
    told.clear();
    pages->setHorizontalScrollPosition(9000); // limited by the next layout
    // A position is taken as given until the layout knows the size of the content, so a caller may
    // set it early. The layout then cuts 9000 down to 1280, and setting it tells no scroll events.
    EXPECT_EQ(pages->horizontalScrollPosition(), 9000);
    layer->advance(0.01);
    EXPECT_EQ(pages->horizontalScrollPosition(), 1280);
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(ScrollTest, AContainerThatIsAskedToScrollAfterItsEndIsFreed) {
    auto pages = add(carousel());
    const std::weak_ptr<lattice::DisplayObject> ended = pages;
    layer->advance(0.01);
    pages->scrollToPage(2, 0.3);
    pages->dispose();
    // A scroll that started now would keep the container alive with nobody left to end it. The
    // weak pointer can expire only if neither scroll still holds on to it.
    pages->scrollToPage(1, 0.3);
    pages.reset();
    play(0.35);
    EXPECT_TRUE(ended.expired());
}

TEST_F(ScrollTest, AThrownListGlidesBouncesAndRests) {
    const auto list = add(numbers(30));
    listen(list);
    layer->advance(0.01);
    swipe({300, 800}, {300, 500});
    const double released = list->verticalScrollPosition();
    play(3);
    const double rested = list->verticalScrollPosition();
    // The list must glide on by more than 300 after the release, so the way of the finger alone
    // would not be enough.
    EXPECT_GT(rested, released + 300);
    EXPECT_THAT(told, ElementsAre("scrollStart", "scrollComplete"));

    swipe({300, 200}, {300, 900}, 0.1);
    double farthest = 0;
    for (int i = 0; i < 240; ++i) {
        layer->advance(1.0 / 60);
        // Keeps the smallest position seen. It has to go below -20, past the top, before the list
        // settles at exactly 0.
        farthest = std::min(farthest, list->verticalScrollPosition());
    }
    EXPECT_LT(farthest, -20);
    EXPECT_EQ(list->verticalScrollPosition(), 0);
    // The second throw adds one more start and one more end; the bounce is part of the same
    // scroll.
    EXPECT_EQ(told.size(), 4U);
}

TEST_F(ScrollTest, ADragIsNoPressAndAFingerOnMovingContentStopsIt) {
    const auto list = add(numbers(30));
    const auto button = make<Button>();
    button->setSkin(make<Quad>(600, 950));
    button->addEventListener("triggered", button.get(), [&] { note("triggered"); });
    layer->advance(0.01);
    // Possible only after a frame, since the cell doesn't exist before the first layout.
    list->rendererAt(0)->addChild(button);
    touch(Phase::BEGAN, {300, 50});
    // A finger that wanders by 10 is still pressing the button, while the 35 of the later swipe
    // are a scroll and must not trigger it.
    touch(Phase::MOVED, {300, 40});
    touch(Phase::ENDED, {300, 40});
    EXPECT_THAT(told, ElementsAre("triggered"));
    swipe({300, 95}, {300, 60});
    EXPECT_EQ(told.size(), 1U);

    touch(Phase::BEGAN, {300, 30}); // still gliding
    // Read right after the touch, without a frame in between. After the release the list has to
    // stay here, and the button under the finger must not take this touch for a press.
    const double stopped = list->verticalScrollPosition();
    touch(Phase::ENDED, {300, 30});
    play(0.2);
    EXPECT_GT(stopped, 0);
    EXPECT_EQ(list->verticalScrollPosition(), stopped);
    EXPECT_EQ(told.size(), 1U);
}

TEST_F(ScrollTest, ADragSurvivesTheLossOfWhatLayUnderTheFinger) {
    const auto list = add(numbers(30));
    layer->advance(0.01);
    touch(Phase::BEGAN, {300, 50});
    list->setCollection(make<ListCollection>(core::List(40, 7)));
    const auto cell = list->rendererAt(0);
    while (cell->numChildren() > 0)
        cell->removeChild(cell->childAt(0)); // the container never hears of this finger's end
    touch(Phase::ENDED, {300, 50});
    // Scrolls by 830, so the cell under the starting finger leaves the view during the drag. More
    // than 700 is reached only if the container keeps following the finger after that.
    swipe({300, 950 - 20}, {300, 100}, 0.5); // over cells that leave the view meanwhile
    EXPECT_GT(list->verticalScrollPosition(), 700);
}

TEST_F(ScrollTest, TheFirstMovementDecidesBetweenAListAndItsPages) {
    const auto pages = make<ScrollContainer>(HorizontalLayout());
    pages->setSize(600, 950);
    const auto list = numbers(30);
    pages->addChild(list);
    pages->addChild(make<Quad>(600, 950));
    add(pages);
    layer->advance(0.01);
    // Goes 10 across and 200 up, so the list takes the finger and the pages don't move at all.
    swipe({300, 500}, {290, 300});
    EXPECT_GT(list->verticalScrollPosition(), 100);
    EXPECT_EQ(pages->horizontalScrollPosition(), 0);
    // Lets the list come to rest; otherwise its glide would change the position compared below.
    play(4);
    const double before = list->verticalScrollPosition();
    // Goes 200 to the left and 50 down, so this time the pages win and the list keeps its position
    // exactly.
    swipe({500, 500}, {300, 300 + 250});
    EXPECT_EQ(list->verticalScrollPosition(), before);
    EXPECT_GT(pages->horizontalScrollPosition(), 100);
}

TEST_F(ScrollTest, AListMakesNoMoreCellsThanFitItsView) {
    const auto list = add(numbers(1000));
    list->addEventListener("rendererAdded", list.get(), [&](Event& added) {
        note("+" + toText(added.data.object<ItemRenderer>()->index()));
    });
    layer->advance(0.01);
    // Items 0 to 9 cover the view of 950, the last one by half.
    EXPECT_EQ(told.size(), 10U);
    EXPECT_EQ(told.back(), "+9");
    for (int i = 0; i < 200; ++i) {
        list->setVerticalScrollPosition(i * 173);
        layer->advance(0.01);
    }
    // A view can touch 11 items at most: from 173 to 1123 it shows items 1 to 11. Staying at that
    // number through 200 jumps means that cells are used again and not built anew.
    EXPECT_LE(Cell::made, 11);
    list->scrollToItem(500);
    list->validate();
    EXPECT_EQ(shownBy(*list, 500), 500);
    EXPECT_EQ(list->rendererAt(500)->y(), 50000);
    // Item 499 ends exactly where the view begins, so it gets no cell.
    EXPECT_EQ(list->rendererAt(499), nullptr);

    list->removeFromParent();
    EXPECT_THAT(list->renderers(), IsEmpty());
    // Off the stage the list gives up its cells but remembers where it was.
    EXPECT_EQ(list->verticalScrollPosition(), 50000);
}

TEST_F(ScrollTest, NewDataCommitsEveryCellAndKeepsTheScrollPosition) {
    const auto list = add(numbers(100));
    // The position must not be limited by a length that isn't known yet, or it would fall back to
    // 0.
    list->setVerticalScrollPosition(5000); // right after new data, before the list knows its length
    layer->advance(0.01);
    EXPECT_EQ(shownBy(*list, 50), 50);
    const auto cell = std::static_pointer_cast<Cell>(list->rendererAt(52));
    const int commits = cell->commits;

    list->setCollection(list->collection());
    layer->advance(0.01);
    // Setting the same collection again keeps the cells but gives them their data once more, so
    // changes inside a record get shown.
    EXPECT_EQ(list->rendererAt(52), cell);
    EXPECT_EQ(cell->commits, commits + 1);

    list->collection()->add(100);
    // Asked right after the item was added: the limit already counts 101 items, without a frame in
    // between.
    EXPECT_EQ(list->maxVerticalScrollPosition(), 10100 - 950);
    list->scrollToItem(100);
    list->validate();
    EXPECT_EQ(shownBy(*list, 100), 100);

    list->setCollection(make<ListCollection>(core::List{1, 2, 3}));
    layer->advance(0.01);
    // Three items are 300 high and fit into the view, so no position other than 0 is left.
    EXPECT_EQ(list->verticalScrollPosition(), 0);
    EXPECT_EQ(list->renderers().size(), 3U);
}

TEST_F(ScrollTest, AListCanOpenAtAnItem) {
    const auto list = numbers(100);
    // The list has no layout yet, so the wish has to be kept until the first one; item 40 then
    // starts at 40 * 100 = 4000.
    list->scrollToItem(40);
    add(list);
    layer->advance(0.01);
    EXPECT_EQ(shownBy(*list, 40), 40);
    EXPECT_EQ(list->verticalScrollPosition(), 4000);
}

TEST_F(ScrollTest, AListCanEnterFromItsFarEnd) {
    const auto list = numbers(100);
    list->addEventListener("created", list.get(), [&, list = list.get()] {
        // At the created event the list is already measured, so its limit is valid: 100 * 100 -
        // 950 = 9050. The cells shown afterwards must fit the new position.
        list->setVerticalScrollPosition(list->maxVerticalScrollPosition());
        note(toText(list->verticalScrollPosition()));
    });
    add(list);
    layer->advance(0.01);
    EXPECT_THAT(told, ElementsAre("9050"));
    EXPECT_EQ(shownBy(*list, 99), 99);
    tween::to(list, 1, {{VERTICAL_SCROLL, 2 * list->scrollStep()}}, {.ease = "strongOut"});
    // One frame more than the second needs, because 60 steps of 1/60 may add up to slightly less
    // than 1. The tween steps first, so that the layer lays out the new position in the same
    // frame.
    for (int i = 0; i < 61; ++i) {
        tween::step(1.0 / 60);
        layer->advance(1.0 / 60);
    }
    EXPECT_EQ(list->verticalScrollPosition(), 200);
    EXPECT_EQ(shownBy(*list, 2), 2);
    EXPECT_EQ(shownBy(*list, 99), -1);
}

TEST_F(ScrollTest, CellsCloseUpAndABrokenRecordCostsOnlyItsOwn) {
    int uncaught = 0;
    setUncaughtHandler([&](std::exception_ptr) { ++uncaught; });
    const auto list = add(numbers(0));
    list->setCollection(make<ListCollection>(core::List{1, -1, 3, 4}));
    layer->advance(0.01);
    // The record of -1 throws in its cell's commit. The error goes to the handler and the cells
    // after it are still filled.
    EXPECT_EQ(uncaught, 1);
    EXPECT_EQ(shownBy(*list, 2), 3);
    list->rendererAt(0)->setScaleY(0.25);
    layer->advance(0.01);
    EXPECT_EQ(list->rendererAt(1)->y(), 25);
    list->rendererAt(0)->setScaleY(0);
    layer->advance(0.01);
    // A cell squeezed to nothing takes no room but stays among the renderers, so closing one
    // doesn't make the list drop it.
    EXPECT_EQ(list->rendererAt(1)->y(), 0);
    EXPECT_EQ(list->renderers().size(), 4U);
    // The handler refers to a local variable, so it has to go before the test returns.
    setUncaughtHandler(nullptr);
}

}

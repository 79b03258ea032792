/*
 * Checks where LayoutGroup puts its children under anchor, horizontal, vertical and row layouts,
 * and when it does so. Layout is put off: changes mark a group, and validate, layoutNow or the
 * layer's next advance carries them out, so the tests trigger one of these before they read a
 * place. The later tests cover what makes a group lay out again, which children it leaves alone,
 * and the moment of its created event.
 */
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/Quad.h"
#include "tests/platform/lattice/LayerTest.h"

namespace controls {

using lattice::Quad;
using testing::ElementsAre;

struct LayoutTest : LayerTest {
    static DisplayObjectPtr box(double width, double height) { return make<Quad>(width, height); }
    /// Left edges, then top edges, as they are seen.
    static std::vector<double> edges(LayoutGroup& group, Axis axis) {
        // The children's places are out of date until the group has been laid out.
        group.validate();
        std::vector<double> places;
        for (const auto& child : group.children()) {
            // Bounds are measured in the group and include scale and pivot, so they can differ
            // from the child's own x and y.
            const Rectangle place = child->bounds(&group);
            places.push_back(axis == HORIZONTAL ? place.x : place.y);
        }
        return places;
    }
};

TEST_F(LayoutTest, AnchorsPlaceStretchAndReachOutside) {
    const auto group = make<LayoutGroup>(AnchorLayout());
    group->setSize(560, 184);
    const auto exit = box(60, 60), frame = box(10, 10), free = box(5, 5), badge = box(40, 20);
    badge->centerPivot();
    badge->setScale(0.5);
    free->setPosition(7, 9);
    group->addChild(exit, {.right = -20, .top = -50});
    group->addChild(frame, {.left = 10, .right = 20, .top = 0, .bottom = 0});
    group->addChild(free);
    group->addChild(badge, {.horizontalCenter = 5, .verticalCenter = 0});
    // The exit hangs 20 beyond the right border: 560 + 20 - 60 = 520. The badge is 20 wide after
    // scaling, so with its middle at 280 + 5 = 285 it starts at 275. The free box has no anchors
    // and keeps its own position.
    EXPECT_THAT(edges(*group, HORIZONTAL), ElementsAre(520, 10, 7, 275));
    EXPECT_THAT(edges(*group, VERTICAL), ElementsAre(-50, 0, 9, 87));
    // Anchored on both sides, the frame is stretched: 560 - 10 - 20 = 530.
    EXPECT_EQ(frame->width(), 530);
    EXPECT_EQ(badge->x(), 285); // it grows from its middle

    group->setHeight(500); // an opening popup
    // Asking for a child must bring the group around it up to date, without waiting for a frame.
    layoutNow(frame);
    EXPECT_EQ(frame->height(), 500);
    EXPECT_EQ(badge->y(), 250);
}

TEST_F(LayoutTest, LinesKeepGapsPaddingsAndAlignments) {
    const auto row = make<LayoutGroup>(HorizontalLayout{.gap = -20, .paddingRight = 30, .paddingLeft = 30});
    for (int i = 0; i < 3; ++i)
        row->addChild(box(200, 50));
    // A negative gap makes the boxes overlap: 30 + 3 * 200 - 2 * 20 + 30 = 620. Reading the width
    // is enough to get the measured size.
    EXPECT_EQ(row->width(), 620);
    EXPECT_THAT(edges(*row, HORIZONTAL), ElementsAre(30, 210, 390));

    row->setWidth(720);
    row->setHeight(100);
    row->setLayout(
        HorizontalLayout{.gap = 10, .horizontalAlign = Align::CENTER, .verticalAlign = Align::END});
    // The boxes and gaps take 3 * 200 + 2 * 10 = 620 of 720, and half of the remaining 100 goes to
    // the left.
    EXPECT_THAT(edges(*row, HORIZONTAL), ElementsAre(50, 260, 470));
    EXPECT_THAT(edges(*row, VERTICAL), ElementsAre(50, 50, 50));
    row->setWidth(300); // larger content starts at its padding
    // Centring 620 in 300 would start at -160 and push the first box out of the group.
    EXPECT_THAT(edges(*row, HORIZONTAL), ElementsAre(0, 210, 420));

    const auto column =
        make<LayoutGroup>(VerticalLayout{.gap = 82, .paddingTop = 140, .horizontalAlign = Align::JUSTIFY});
    column->setWidth(640);
    for (int i = 0; i < 3; ++i)
        column->addChild(box(100, 118));
    // Each box starts 118 + 82 = 200 below the one before it, beginning at the padding of 140.
    EXPECT_THAT(edges(*column, VERTICAL), ElementsAre(140, 340, 540));
    EXPECT_EQ(column->childAt(2)->width(), 640);

    const auto rows = make<LayoutGroup>(RowsLayout{.horizontalGap = 10, .verticalGap = 5});
    rows->setWidth(220);
    for (int i = 0; i < 3; ++i)
        rows->addChild(box(100, 40));
    // Two boxes need 210 of the 220, so the third wraps to a new row at 40 + 5 = 45, and the
    // height becomes 45 + 40 = 85.
    EXPECT_THAT(edges(*rows, HORIZONTAL), ElementsAre(0, 110, 0));
    EXPECT_THAT(edges(*rows, VERTICAL), ElementsAre(0, 0, 45));
    EXPECT_EQ(rows->height(), 85);
}

TEST_F(LayoutTest, NeighboursFollowAChildThatShrinksAndIgnoreWhatIsLeftOut) {
    const auto row = add(make<LayoutGroup>(HorizontalLayout()));
    const auto closing = box(100, 50), next = box(100, 50), effect = box(900, 900);
    for (const auto& child : {closing, next, effect})
        row->addChild(child);
    row->setInLayout(effect, false);
    layer->advance(0.01);
    closing->setVisible(false); // keeps its room
    closing->setScaleX(0.25);
    effect->setScale(2);
    layer->advance(0.01);
    // The closing box still counts with 100 * 0.25 = 25 although it is invisible. The effect is
    // out of the layout, so neither its size nor its scale adds to the width of 125.
    EXPECT_EQ(next->x(), 25);
    EXPECT_EQ(row->width(), 125);

    next->setX(300); // an animation takes it away while others are laid out
    closing->setRotation(1);
    row->addChild(box(10, 10));
    layer->advance(0.01);
    // A new layout must not pull back a child whose computed place is unchanged; otherwise it
    // would fight the animation. The neighbour's rotation doesn't count as a change of place
    // either.
    EXPECT_EQ(next->x(), 300);
}

TEST_F(LayoutTest, CreatedComesOnTheStageWhenAllHasItsPlaceChildrenFirst) {
    const auto outer = make<LayoutGroup>(VerticalLayout{.paddingTop = 40}), inner = make<LayoutGroup>();
    inner->addChild(box(50, 50));
    outer->addChild(inner);
    for (const auto& [group, name] : {std::pair(outer, "outer"), std::pair(inner, "inner")})
        group->addEventListener("created", group.get(),
                                [this, name = std::string(name), inner = inner.get()] {
                                    note(name + " " + toText(inner->y()));
                                    inner->setHeight(70); // still before the drawing
                                });
    outer->validate();
    // The padding of 40 plus the box of 50. A group can be measured before it is on the stage, but
    // that doesn't make it created.
    EXPECT_EQ(outer->height(), 90);
    layer->advance(0.01);
    EXPECT_TRUE(told.empty());
    add(outer);
    EXPECT_FALSE(outer->isCreated());
    layer->advance(0.01);
    layer->advance(0.01);
    // The event waits for the first frame on the stage and comes once, even though a second frame
    // follows. Inner already lies at 40 when it is told, so a listener can rely on the final
    // places.
    EXPECT_THAT(told, ElementsAre("inner 40", "outer 40"));
    // The height of 70 set by the listeners has reached the outer group: 40 + 70 = 110.
    EXPECT_EQ(outer->height(), 110);
}

}

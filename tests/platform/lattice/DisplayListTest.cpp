/*
 * Checks the tree of display objects without drawing anything: geometry, membership of the stage,
 * hit tests and moves between parents. The fixture supplies a stage, a box and a quad, which each
 * test joins as it needs. Several tests concern the order of steps while the tree changes, since
 * listeners and references into a child list can interfere with a move that is under way.
 */
#include "platform/lattice/Quad.h"
#include "platform/lattice/Stage2D.h"

#include <gmock/gmock.h>

#include <numbers>

namespace lattice {

using testing::ElementsAre;

class DisplayListTest : public testing::Test {
protected:
    std::shared_ptr<Stage2D> stage = make<Stage2D>(640, 960);
    SpritePtr box = make<Sprite>();
    std::shared_ptr<Quad> quad = make<Quad>(100, 50);
    std::vector<std::string> told;

    void note(const DisplayObjectPtr& object, const std::string& name) {
        object->setName(name);
        // The listener belongs to the object itself, so it lasts as long as the object. Name and
        // type are captured by value because both are gone when the events arrive.
        for (const char* type : {"addedToStage", "removedFromStage"})
            object->addEventListener(type, object.get(),
                                     [this, name, type] { told.push_back(name + " " + type); });
    }
};

TEST_F(DisplayListTest, SizesFollowScaleRotationAndPivot) {
    EXPECT_DOUBLE_EQ(Matrix::scaled(3, 3).scale(), 3);
    box->addChild(quad);
    quad->setPosition(10, 20);
    quad->setScaleX(2);
    EXPECT_EQ(quad->width(), 200);
    EXPECT_EQ(box->width(), 200);

    // Setting a width sets the scale: 50 over the quad's own 100 gives 0.5. The sign is kept, so a
    // mirrored quad set to 100 ends at -1.
    quad->setWidth(50);
    EXPECT_EQ(quad->scaleX(), 0.5);
    quad->setWidth(0);
    quad->setWidth(100); // a size that was lost to scale 0 comes back
    EXPECT_EQ(quad->width(), 100);

    quad->setScaleX(-2);
    quad->setWidth(100);
    EXPECT_EQ(quad->scaleX(), -1);
    const auto empty = make<Sprite>();
    empty->setWidth(100); // no infinite scale
    EXPECT_EQ(empty->scaleX(), 1);

    quad->setScaleX(1);
    const Rectangle before = quad->bounds(box.get());
    quad->centerPivotInPlace();
    EXPECT_EQ(quad->bounds(box.get()), before);
    quad->setPosition(10, 20);
    // The pivot is now the quad's middle. After a quarter turn its height of 50 lies across,
    // reaching from 10 - 25 to 10 + 25.
    quad->setRotation(std::numbers::pi / 2);
    const Rectangle turned = quad->bounds(box.get());
    EXPECT_NEAR(turned.x, 10 - 25, 1e-9);
    EXPECT_NEAR(turned.width, 50, 1e-9);
}

TEST_F(DisplayListTest, ObjectsLearnThatTheyReachAndLeaveTheStageFromTheTopDown) {
    note(box, "box");
    note(quad, "quad");
    box->addChild(quad);
    EXPECT_TRUE(told.empty());
    EXPECT_EQ(quad->stage(), nullptr);

    stage->addChild(box);
    EXPECT_EQ(quad->stage(), stage);
    // Disposing the box also disposes its children, yet both objects must still be told that they
    // leave the stage, parent first.
    box->dispose();
    EXPECT_THAT(told, ElementsAre("box addedToStage", "quad addedToStage", "box removedFromStage",
                                  "quad removedFromStage"));
    EXPECT_TRUE(quad->disposed());
    EXPECT_EQ(stage->numChildren(), 0U);
}

TEST_F(DisplayListTest, TheTopmostTouchableObjectIsHit) {
    const auto above = make<Quad>(100, 50);
    stage->addChild(box);
    box->addChild(quad);
    box->addChild(above);
    above->setAlpha(0);
    EXPECT_EQ(stage->hitTest({50, 25}), above); // alpha 0 takes touches

    // An object scaled to 0 covers no point, so the touch falls through to the quad beneath.
    above->setScale(0);
    EXPECT_EQ(stage->hitTest({50, 25}), quad);
    quad->setClipRect(Rectangle{0, 0, 40, 50});
    EXPECT_EQ(stage->hitTest({50, 25}), nullptr);
    EXPECT_EQ(stage->hitTest({30, 25}), quad);
    // An untouchable parent hides its children from touches as well.
    box->setTouchable(false);
    EXPECT_EQ(stage->hitTest({30, 25}), nullptr);
}

TEST_F(DisplayListTest, AnObjectCanNotHoldItself) {
    box->addChild(quad);
    const auto inner = make<Sprite>();
    box->addChild(inner);
    // The box already holds inner, so this would close a loop in the tree.
    EXPECT_THROW(inner->addChild(box), Error);
}

TEST_F(DisplayListTest, AChildMayBeAddedFromTheListThatItLeaves) {
    const auto other = make<Sprite>(), last = make<Sprite>();
    box->addChild(quad);
    box->addChild(last);
    // The argument may refer to an element of the very list that is changed. The quad must be
    // secured before it is taken out; otherwise the reference would point to its neighbour. Adding
    // it again moves it to the end.
    box->addChild(box->children().front());
    EXPECT_THAT(box->children(), ElementsAre(last, quad));
    other->addChild(box->children().front());
    EXPECT_THAT(other->children(), ElementsAre(last));
    EXPECT_THAT(box->children(), ElementsAre(quad));
}

TEST_F(DisplayListTest, AListenerMayTakeAChildThatMoves) {
    const auto other = make<Sprite>(), third = make<Sprite>();
    box->addChild(quad);
    bool isTaken = false;
    quad->addEventListener("removed", quad.get(), [&] {
        // Takes the quad away while other is still adding it. The flag lets this happen once,
        // since the inner move can raise "removed" again.
        if (!std::exchange(isTaken, true)) third->addChild(quad);
    });
    other->addChild(quad);
    // Wherever the quad ends up, exactly one list may hold it, and its parent must agree with that
    // list.
    EXPECT_EQ(other->numChildren() + third->numChildren(), 1u);
    EXPECT_GE(quad->parent()->childIndex(quad.get()), 0);
}

}

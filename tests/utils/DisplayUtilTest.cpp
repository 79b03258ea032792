/*
 * Places a quad inside a given rectangle, or on the stage when none is given.
 */
#include "utils/displayUtil.h"

#include "platform/lattice/Quad.h"
#include "utils/LatticeUtils.h"

#include <gtest/gtest.h>

TEST(DisplayUtil, PlacesWithinARectangleOrTheStage) {
    const auto box = make<lattice::Quad>(100, 10);
    displayUtil(box, Rectangle{100, 0, 400, 101}).center();
    EXPECT_EQ(box->x(), 200) << "the rectangle's own x is halved too";
    EXPECT_EQ(box->y(), 45);
    // (97 - 100) / 2 is -1.5 and gives -2, so halves go down, not towards zero.
    displayUtil(box, Rectangle{0, 0, 97, 7}).center();
    EXPECT_EQ(box->x(), -2);
    EXPECT_EQ(box->y(), -2);

    EXPECT_FALSE(LatticeUtils::stageCenter());
    const auto layer = make<lattice::Layer>();
    displayUtil(box).right().bottom();
    EXPECT_EQ(box->x(), 540);
    EXPECT_EQ(box->y(), 950);
    displayUtil(box).centerFull();
    EXPECT_EQ(box->bounds(nullptr), (Rectangle{270, 475, 100, 10}));
}

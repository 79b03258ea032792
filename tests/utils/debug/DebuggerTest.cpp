/*
 * Gathers messages in a log, shows it on an overlay once asked to, and empties it on a press.
 */
#include "utils/debug/Debugger.h"

#include "tests/platform/lattice/LayerTest.h"

TEST_F(LayerTest, TheLogNamesItsCallersAndGoesWhenItIsPressed) {
    Debugger::debug(nullptr, "before there is a stage");
    const auto overlay = make<lattice::Overlay>(application->stage());
    stage->setName("board");
    Debugger::debug(stage, "one");
    // The same caller follows itself, so its heading isn't written again.
    Debugger::debug(stage, "two");
    EXPECT_EQ(Debugger::log(), "\nbefore there is a stage"
                               "\n----------------Stage2D-----board --  DEBUGGING:---\none\ntwo");
    EXPECT_EQ(overlay->root()->numChildren(), 0);

    Debugger::showLog(overlay);
    Debugger::debug(nullptr, "three");
    ASSERT_EQ(overlay->root()->numChildren(), 1);
    // One unit below the text the press is ignored; one unit above its lower edge it removes the
    // log.
    const Point below{10, overlay->root()->childAt(0)->height() + 1};
    touch(Phase::BEGAN, below);
    EXPECT_EQ(overlay->root()->numChildren(), 1);
    touch(Phase::BEGAN, {10, below.y - 2});
    EXPECT_EQ(overlay->root()->numChildren(), 0);
    EXPECT_EQ(Debugger::log(), "");
}

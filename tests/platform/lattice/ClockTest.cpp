/*
 * Drives a Juggler by hand with chosen time steps, so tweens, delayed calls and movie clips can be
 * checked at exact moments without a real clock. Each test adds animations to the clock, advances
 * it and looks at the quad's position or at the list of strings that callbacks left behind. Steps
 * are picked to fall inside a delay, across the end of a run or far past it.
 */
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Texture.h"
#include "platform/lattice/Tween.h"

#include <gmock/gmock.h>

namespace lattice {

using testing::DoubleEq;
using testing::ElementsAre;

struct ClockTest : testing::Test {
    Juggler clock;
    std::shared_ptr<Quad> quad = make<Quad>(10, 10);
    std::vector<std::string> told;

    TweenPtr tween(double seconds, double end) {
        auto made = make<Tween>(quad, seconds);
        made->animate(X, end);
        clock.add(made);
        return made;
    }
};

TEST_F(ClockTest, ATweenReadsItsStartWhenItBeginsAndWritesNothingWhileItWaits) {
    // After 1.5 seconds the delay of 1 is over and the tween is halfway. It starts from the 50
    // that onStart has just set, not from 7, and so stands at 75.
    const auto late = tween(1, 100);
    late->delay = 1;
    late->onStart = [&] { quad->setX(50); };
    late->onComplete = [&] {
        // The tween has already left the clock when its completion is told.
        EXPECT_FALSE(clock.contains(late));
        told.push_back("complete");
    };
    quad->setX(7);
    clock.advance(0.5);
    EXPECT_EQ(quad->x(), 7);
    clock.advance(1);
    EXPECT_EQ(quad->x(), 75);
    clock.advance(0.6);
    EXPECT_EQ(quad->x(), 100);
    EXPECT_THAT(told, ElementsAre("complete"));
}

TEST_F(ClockTest, TimeLeftOverIsCarriedIntoTheNextRun) {
    const auto pulse = tween(1, 100);
    // A run and its pause take 1.5 seconds. At 1.8 the second run is 0.3 along and falls from 100
    // to 70; at 2.7 it has ended at 0; at 4.2 the third has ended at 100.
    pulse->repeatCount = 3;
    pulse->repeatDelay = 0.5;
    pulse->reverse = true;
    clock.advance(0.9);
    clock.advance(0.9); // 0.3 into the second run, which plays backwards
    EXPECT_THAT(quad->x(), DoubleEq(70));
    clock.advance(0.9);
    EXPECT_EQ(quad->x(), 0); // waits
    clock.advance(1.5);
    EXPECT_EQ(quad->x(), 100);
}

TEST_F(ClockTest, TheLastTweenOfAPropertyWinsAndADisposedTargetEndsThemAll) {
    tween(1, 100)->onComplete = [&] { told.push_back("first"); };
    tween(1, 200);
    clock.advance(0.5);
    const double x = quad->x();
    // Both tweens write x, the later one last. Had it started from 0 it would give exactly 100
    // here, so a larger value shows that it started from what the first had written.
    EXPECT_GT(x, 100);
    quad->dispose();
    clock.advance(1);
    EXPECT_EQ(quad->x(), x);
    EXPECT_THAT(told, testing::IsEmpty());
}

TEST_F(ClockTest, CallsKeepTheirOrderAndMayChangeTheClock) {
    AnimationPtr removed;
    // The step that runs "a" must not run the call it removes, nor the one it adds. "later" waits
    // for the second step and comes after "tick", which was added before it.
    clock.delayCall(quad.get(), 0, [&] {
        told.push_back("a");
        clock.remove(removed);
        clock.delayCall(nullptr, 0, [&] { told.push_back("later"); });
    });
    removed = clock.delayCall(nullptr, 0, [&] { told.push_back("removed"); });
    const auto days = clock.delayCall(nullptr, 1e6, [&] { told.push_back("days"); });
    clock.repeatCall(
        nullptr, 0.2, [&] { told.push_back("tick"); }, 2);
    clock.advance(0.1);
    clock.advance(0.1);
    clock.advance(0.2);
    clock.advance(0.2);
    EXPECT_THAT(told, ElementsAre("a", "tick", "later", "tick"));
    clock.advance(1e6);
    EXPECT_EQ(told.back(), "days");
}

TEST_F(ClockTest, AClipCompletesEveryPass) {
    std::vector<TexturePtr> frames;
    // The frames are 1, 2 and 3 wide, so the clip's width tells which one is shown.
    for (int i = 0; i < 3; ++i)
        frames.push_back(Texture::fromColor(i + 1, 1, 0));
    const auto clip = make<MovieClip>(frames, 10);
    int passes = 0;
    clip->addEventListener("complete", clip.get(), [&] {
        if (++passes == 2) clip->stop();
    });
    clock.add(clip);
    clock.advance(0.25);
    EXPECT_EQ(clip->currentFrame(), 2U);
    EXPECT_EQ(clip->width(), 3);
    // One second would cover more than three passes of 0.3, but the listener stops the clip at the
    // second, and the rest of the time must be dropped.
    clock.advance(1);
    EXPECT_EQ(passes, 2);
    EXPECT_EQ(clip->currentFrame(), 0U);
}

}

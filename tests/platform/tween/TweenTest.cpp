/*
 * Checks single tweens: when they read their first values, how they end, and what happens when
 * several want the same property or the target goes away. Tests create a tween, move time with
 * tween::step() or play(), and compare the dot's values and the words heard. Steps are often
 * chosen to cross a start or an end in the middle, so that time lost at such a border shows in the
 * result.
 */
#include "tests/platform/tween/Dot.h"

using tween::by;
using Words = std::vector<std::string>;

TEST_F(TweenTest, BeginsWithTheNextFrameAndMeetsItsEndsExactly) {
    tween::to(dot, 0.3, {{X, 10.1}, {Y, by(-5)}},
              {.delay = 0.1, .ease = "linear", .onStart = [&] { dot->setY(7); }});
    // Set after the tween was made but before its delay is over, so X runs from 1. After 0.25
    // seconds it is halfway through its 0.3: 1 + 9.1 / 2 = 5.55. Y is read after onStart has set
    // 7, and 7 - 5 = 2.
    dot->setX(1);
    tween::step(0.05);
    EXPECT_EQ(dot->writes, 1);
    tween::step(0.2);
    EXPECT_NEAR(dot->x(), 5.55, 1e-9);
    tween::step(0.15);
    EXPECT_EQ(dot->x(), 10.1);
    EXPECT_EQ(dot->y(), 2);
}

TEST_F(TweenTest, LongStepStillStartsUpdatesAndCompletesInOrder) {
    tween::to(dot, 0.5, {{X, 1}},
              {.onStart = hear("start"),
               .onUpdate = [&](double elapsed,
                               double ratio) { heard.push_back(toText(elapsed) + "/" + toText(ratio)); },
               .onComplete = hear("end")});
    // The elapsed time passed to onUpdate stops at the length of the tween, 0.5, however long the
    // step. A further step tells nothing more.
    tween::step(3);
    tween::step(3);
    EXPECT_EQ(heard, (Words{"start", "0.5/1", "end"}));
}

TEST_F(TweenTest, RunsKeepTheirLengthAndMayAlternate) {
    tween::to(dot, 0.2, {{X, 1}}, {.ease = "linear", .runs = 17, .runDelay = 0.1, .alternate = true});
    // Second 1.05: the fourth run began at 0.9 and goes backwards, so 0.15 of its 0.2 seconds
    // leave X at 0.25.
    play(0.2 * 3 + 0.1 * 3 + 0.15); // in the fourth run, on the way back
    EXPECT_NEAR(dot->x(), 0.25, 1e-6);
    const int writes = dot->writes;
    // Crosses the end of the run at 1.1 and writes the 0 once; the pause until 1.2 writes nothing.
    tween::step(0.1);
    tween::step(0.03); // in the pause
    EXPECT_EQ(dot->x(), 0);
    EXPECT_EQ(dot->writes, writes + 1);
    play(20);
    // Of 17 runs the last is odd and goes forward, so X ends at 1.
    EXPECT_EQ(dot->x(), 1);
}

TEST_F(TweenTest, TakesNoTimeWritesAtOnceAndCompletesLater) {
    tween::to(dot, 0, {{X, 4}}, {.onStart = hear("start"), .onComplete = hear("end")});
    EXPECT_EQ(dot->x(), 4);
    // Would be overwritten if the first step wrote the value again along with the callbacks.
    dot->setX(5);
    EXPECT_TRUE(heard.empty());
    tween::step(0.01);
    EXPECT_EQ(heard, (Words{"start", "end"}));
    EXPECT_EQ(dot->x(), 5);
}

TEST_F(TweenTest, LaterTweenTakesAPropertyOverForGood) {
    tween::to(dot, 1, {{X, 10}, {Y, 10}}, {.ease = "linear", .runs = 0, .onStart = hear("first")});
    tween::to(dot, 0.5, {{X, 0}}, {.delay = 0.5, .ease = "linear"});
    // The first tween has X at 5 by then, and half of the second one's way to 0 is 2.5.
    tween::step(0.75); // begins from where the first one stands at 0.5, not from the last frame
    EXPECT_NEAR(dot->x(), 2.5, 1e-9);
    play(0.75);
    EXPECT_EQ(dot->x(), 0);
    // Y is halfway through the second round of the endless tween, which no longer touches X.
    EXPECT_NEAR(dot->y(), 5, 1e-6);
}

TEST_F(TweenTest, NeighboursInTimeDontTouchEachOther) {
    const auto timeline = make<tween::Timeline>();
    timeline->add(tween::to(dot, 0.2, {{X, 10}}, {.onComplete = hear("first")}), 0.1);
    // Starts at the very moment the first one ends. It must find the finished 10 to reach 15, and
    // must not take X away before that.
    timeline->add(tween::to(dot, 0.2, {{X, by(5)}}), 0.3);
    play(1);
    EXPECT_EQ(dot->x(), 15);
    EXPECT_EQ(heard, Words{"first"});
}

TEST_F(TweenTest, EndsSilentlyWhenKilledOrDisposed) {
    const auto owner = make<Dot>(), other = make<Dot>();
    const tween::Options options{.ease = "linear", .onComplete = hear("end")};
    tween::to(dot, 1, {{X, 10}}, options);
    const auto killed = tween::to(other, 1, {{X, 10}}, options);
    tween::Options owned = options;
    // A tween without a target still needs something to end with; here it goes when its owner is
    // disposed, as the call below does.
    owned.owner = owner.get();
    tween::to(nullptr, 1, {}, owned);
    tween::delayedCall(1, hear("call"), owner.get());
    tween::delayedCall(1, hear("free call"));

    tween::step(0.5);
    dot->dispose();
    owner->dispose();
    killed->kill();
    // Killing twice does no harm, and play() does not bring a killed tween back.
    killed->kill();
    killed->play();
    tween::step(1);
    EXPECT_EQ(dot->x(), 5);
    EXPECT_EQ(other->x(), 5);
    EXPECT_EQ(heard, Words{"free call"});
}

TEST_F(TweenTest, RunsOnWithoutAHolderAndLetsItsTargetGo) {
    std::weak_ptr<Dot> target = dot;
    tween::to(dot, 0.5, {{X, 1}}, {.onComplete = hear("end")});
    dot.reset();
    play(0.5);
    EXPECT_EQ(heard, Words{"end"});
    // The tween held its target until the end; one more step clears it away and the dot with it.
    tween::step(0);
    EXPECT_TRUE(target.expired());
}

TEST_F(TweenTest, FailingCallbackEndsItselfAlone) {
    int uncaught = 0;
    setUncaughtHandler([&](std::exception_ptr) { ++uncaught; });
    tween::to(dot, 0.5, {{X, 1}}, {.onUpdate = [] { throw Error("broken"); }, .onComplete = hear("end")});
    play(0.5);
    // The handler refers to a local variable, so it has to be removed before the test returns.
    setUncaughtHandler(nullptr);
    // The callback fails in each update and is called again in the next, while the tween itself
    // runs on and completes.
    EXPECT_GT(uncaught, 1);
    EXPECT_EQ(heard, Words{"end"});
}

TEST_F(TweenTest, RestsAsAWholeAndKeepsWhatWasPaused) {
    const auto paused = tween::to(dot, 1, {{X, 1}});
    paused->pause();
    tween::to(dot, 1, {{Y, 1}}, {.ease = "linear"});
    tween::step(0.25);
    tween::pauseAll();
    tween::step(0.5);
    // Wakes what pauseAll() put to rest, but not the tween that was paused by itself. The 0.5
    // seconds in between don't count, so Y has moved for 0.25 + 0.25.
    tween::resumeAll();
    tween::step(0.25);
    EXPECT_EQ(dot->y(), 0.5);
    EXPECT_EQ(dot->x(), 0);
}

TEST_F(TweenTest, FollowsACurveAtAnEvenSpeed) {
    const auto flight = [&](double curviness) {
        return tween::End(X, Y, &ALPHA, {{100, 100}, {200, 0}}, curviness);
    };
    // Without curviness the way is two straight lines of equal length, so a quarter of the time
    // ends in the middle of the first, at 50, 50. Alpha receives the direction of travel in
    // radians, here an eighth of a turn.
    tween::to(dot, 1, {flight(0)}, {.ease = "linear"});
    tween::step(0.25);
    EXPECT_NEAR(dot->x(), 50, 1e-6);
    EXPECT_NEAR(dot->y(), 50, 1e-6);
    EXPECT_NEAR(dot->alpha(), std::atan(1), 1e-6);
    tween::step(0.75);

    dot->setX(0);
    tween::to(dot, 1, {flight(1.5)}, {.ease = "linear"});
    double swing = 0, shortest = 1e9, longest = 0;
    for (int i = 0; i < 50; ++i) {
        const Point before{dot->x(), dot->y()};
        tween::step(0.02);
        const double step = std::hypot(dot->x() - before.x, dot->y() - before.y);
        shortest = std::min(shortest, step);
        longest = std::max(longest, step);
        // How far the curve rises above the straight line to the first point, on which y equals x.
        swing = std::max(swing, dot->y() - dot->x());
    }
    EXPECT_GT(swing, 10);
    // Even speed: the 50 steps of equal time differ in length by less than 5 percent.
    EXPECT_LT(longest, shortest * 1.05);
    EXPECT_EQ(dot->x(), 200);
    EXPECT_EQ(dot->y(), 0);
}

TEST_F(TweenTest, ASetterMayEndTheTweenThatALaterOneReplaces) {
    // Reads like X, but writing to it kills the tweens of the target, in the middle of the step
    // that is moving them.
    constexpr tween::Property ending{"x", X.get, [](Object& target, double) { tween::killTweens(&target); }};
    const auto first = tween::to(dot, 1, {{ending, 1}, {Y, 1}});
    tween::to(dot, 1, {{ending, 2}, {Y, 2}}, {.delay = 0.1});
    tween::step(0.2);
    EXPECT_TRUE(first->isOver());
    // Neither tween may go on to write Y after the kill, though both list it behind the property
    // that ended them.
    EXPECT_EQ(dot->y(), 0);
}

/*
 * Builds timelines out of tweens, calls, waits and other timelines, moves time by hand and checks
 * values and the order of callbacks. A new timeline runs by itself, so tests fill it first and
 * then call tween::step() or play(). One long step must give the same order as many short ones,
 * which is why some tests take a single big step and others go frame by frame.
 */
#include "tests/platform/tween/Dot.h"

using tween::Timeline;
using Words = std::vector<std::string>;

struct TimelineTest : TweenTest {
    std::shared_ptr<Timeline> timeline = make<Timeline>();
    tween::Options linear{.ease = "linear"};

    /// Seconds until the word is heard, in frames of a 60th.
    double waitFor(const std::string& word) {
        // Words heard earlier are counted first, so the same word can be waited for again. The
        // result includes the frame in which it was heard, and 60 seconds without it end the wait.
        const std::size_t before = std::count(heard.begin(), heard.end(), word);
        double seconds = 0;
        for (; seconds < 60 && std::size_t(std::count(heard.begin(), heard.end(), word)) == before;
             seconds += 1.0 / 60)
            tween::step(1.0 / 60);
        return seconds;
    }
    // The tolerance for waitFor(), a little more than its step of 1 / 60 = 0.0167.
    static constexpr double FRAME = 0.02;
};

TEST_F(TimelineTest, PlacesChildrenFromTheStartOrFromTheEndSoFar) {
    timeline->add(tween::to(dot, 0.3, {{ALPHA, 0}}));
    const auto part = [&] {
        const auto inner = make<Timeline>();
        inner->wait(1, 0);
        return inner;
    };
    timeline->add(part());
    timeline->call(hear("second part")); // at 1.3
    timeline->add(part());
    // Counted back from the end so far: 0.3 + 1 + 1 = 2.3, so this call stands at 2.2. The steps
    // below reach 1.25, 1.35 and 2.25.
    timeline->call(hear("before the end"), "-=0.1");
    EXPECT_NEAR(timeline->length(), 2.3, 1e-9);
    tween::step(1.25);
    EXPECT_TRUE(heard.empty());
    tween::step(0.1);
    EXPECT_EQ(heard, Words{"second part"});
    tween::step(0.9);
    EXPECT_EQ(heard.size(), 2u);
    EXPECT_THROW(tween::Place("later"), Error);
}

TEST_F(TimelineTest, TimeScaleCoversDelaysPausesAndAllThatItHolds) {
    timeline->delay = 1.75;
    timeline->timeScale = 1.8;
    // Zero runs means without end.
    timeline->runs = 0;
    timeline->runDelay = 5;
    const auto sweep = make<Timeline>();
    sweep->wait(1.2);
    timeline->call(hear("sweep"));
    timeline->add(sweep);
    // The delay shrinks to 1.75 / 1.8 = 0.97 seconds. From one round to the next it takes 1.2 + 5
    // = 6.2, which becomes 6.2 / 1.8 = 3.44.
    EXPECT_NEAR(waitFor("sweep"), 0.97, FRAME);
    EXPECT_NEAR(waitFor("sweep"), 3.44, FRAME);
    EXPECT_NEAR(waitFor("sweep"), 3.44, FRAME);
}

TEST_F(TimelineTest, CyclesKeepTheirLengthAtAnyFrameRate) {
    for (int i = 0; i < 5; ++i) {
        timeline->add(tween::to(dot, 1, {{ALPHA, 0}}, linear));
        timeline->add(tween::to(dot, 1, {{ALPHA, 1}}, linear));
    }
    for (int i = 0; i < 3; ++i) {
        timeline->add(tween::to(dot, 0.3, {{ALPHA, 0}}, linear));
        timeline->add(tween::to(dot, 0.3, {{ALPHA, 1}}, linear));
    }
    timeline->runs = 0;
    // A round lasts 5 * 2 + 3 * 0.6 = 11.8 seconds, which is no whole number of frames. Were the
    // rest of a frame lost at each turn, 20 rounds would add up to a visible error; instead alpha
    // is a quarter of the way from 1 to 0.
    play(11.8 * 20 + 0.25);
    EXPECT_NEAR(dot->alpha(), 0.75, 1e-6);
}

TEST_F(TimelineTest, OneStepPlaysChildrenInTheOrderOfTheirMoments) {
    timeline->add(
        tween::to(dot, 1, {{X, 10}}, {.onStart = hear("long starts"), .onComplete = hear("long ends")}));
    timeline->add(tween::to(dot, 0.2, {{Y, 1}}, {.onComplete = hear("short ends")}), 0.1);
    timeline->call(hear("call"), 0.5);
    // Three things meet at second 1: the long tween ends at 10, this sets 20, and the next tween
    // adds 1 to what it finds. Hence 21, and any other order would give another number.
    timeline->set(dot, {{X, 20}}, 1);
    timeline->add(tween::to(dot, 1, {{X, tween::by(1)}}), 1);
    timeline->onComplete = hear("over");
    tween::step(5);
    EXPECT_EQ(heard, (Words{"long starts", "short ends", "call", "long ends", "over"}));
    EXPECT_EQ(dot->x(), 21);
}

TEST_F(TimelineTest, WaitsForAPausedPartBeforeItCompletes) {
    const auto list = make<Timeline>();
    // An empty paused part has no length yet, but it may still be filled, so it keeps the timeline
    // from completing long after the wait of 0.5 is over.
    list->pause();
    timeline->add(list);
    timeline->wait(0.5);
    timeline->onComplete = hear("over");
    play(2);
    EXPECT_TRUE(heard.empty());
    list->add(tween::to(dot, 1, {{X, 1}}, linear));
    list->play();
    tween::step(0.5);
    EXPECT_EQ(dot->x(), 0.5);
    play(0.5);
    EXPECT_EQ(heard, Words{"over"});
}

TEST_F(TimelineTest, LateChildrenJoinWhereTheyShouldStand) {
    timeline->wait(2);
    timeline->onComplete = hear("over");
    play(1);
    // Added at second 1 but placed at 0.75, so it joins as if it had been running: at 1.25 it is
    // halfway. The next one, from 0.1 to 0.6, is already past and still starts and ends in the
    // next step.
    timeline->add(tween::to(dot, 1, {{X, 1}}, linear), 0.75);
    timeline->add(tween::to(dot, 0.5, {{Y, 1}}, {.onStart = hear("starts"), .onComplete = hear("ends")}),
                  0.1);
    tween::step(0.25);
    EXPECT_NEAR(dot->x(), 0.5, 1e-9);
    EXPECT_EQ(dot->y(), 1);
    EXPECT_EQ(heard, (Words{"starts", "ends"}));
    play(0.75);
    EXPECT_EQ(heard.back(), "over");
}

TEST_F(TimelineTest, RepeatsAndRewindsFromTheValuesItFound) {
    dot->setX(3);
    timeline->add(tween::to(dot, 0.5, {{X, 10}}, linear));
    timeline->add(tween::to(dot, 0.5, {{X, 20}}, linear));
    timeline->runs = 2;
    timeline->runDelay = 1;
    timeline->onComplete = hear("over");
    tween::step(1.5);
    EXPECT_EQ(dot->x(), 20);
    // Second 2.25: the first round took 1 and the pause 1, so the second round is 0.25 in, halfway
    // from 3 to 10. It begins at the 3 found at first, not at the 20 where the round before ended.
    tween::step(0.75);
    EXPECT_EQ(dot->x(), 6.5);

    // Puts the first values back at once and stays there until play() is called.
    timeline->rewind();
    EXPECT_EQ(dot->x(), 3);
    tween::step(5);
    EXPECT_EQ(dot->x(), 3);
    timeline->play();
    tween::step(0.25);
    EXPECT_EQ(dot->x(), 6.5);
    play(10);
    EXPECT_EQ(heard, Words{"over"});

    timeline->restart(); // also after its end
    tween::step(0.25);
    EXPECT_EQ(dot->x(), 6.5);
}

TEST_F(TimelineTest, JumpsForwardWithAllEffects) {
    const auto inner = make<Timeline>();
    inner->call(hear("inner"), 0.5);
    timeline->add(tween::to(dot, 1, {{X, 10}}, {.ease = "linear", .onComplete = hear("moved")}));
    timeline->add(inner, 0);
    timeline->add(tween::to(dot, 1, {{Y, 10}}, linear));
    timeline->onComplete = hear("over");
    timeline->pause();
    // Works while paused and runs the callbacks it passes, in their order. Y moves from second 1
    // to 2, so at 1.7 it stands at 7.
    timeline->jumpTo(1.7);
    EXPECT_EQ(heard, (Words{"inner", "moved"}));
    EXPECT_NEAR(dot->y(), 7, 1e-9);
    tween::step(1);
    EXPECT_NEAR(dot->y(), 7, 1e-9);
    timeline->finish();
    EXPECT_EQ(dot->y(), 10);
    EXPECT_EQ(heard.back(), "over");
    // What is over does not complete a second time, so heard keeps its three words.
    timeline->finish();
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(TimelineTest, KilledTweensLeaveTheRestAndItsLengthAlone) {
    const auto other = make<Dot>();
    timeline->add(tween::to(dot, 1, {{X, 10}}, {.ease = "linear", .onComplete = hear("killed")}));
    timeline->add(tween::to(other, 0.5, {{X, 10}}, linear), 0);
    timeline->onComplete = hear("over");
    tween::step(0.25);
    // X stops at 2.5, and the timeline still completes at second 1, the length it had with the
    // killed tween.
    tween::killTweens(dot.get());
    tween::step(0.5);
    EXPECT_EQ(dot->x(), 2.5);
    EXPECT_EQ(other->x(), 10);
    EXPECT_TRUE(heard.empty());
    tween::step(0.25);
    EXPECT_EQ(heard, Words{"over"});
}

TEST_F(TimelineTest, LeavingAScreenEndsTimelinesAndCallsSaveTheSpared) {
    const auto header = make<Dot>();
    timeline->add(tween::to(dot, 1, {{X, 1}}, linear));
    const auto menu = make<Timeline>();
    menu->add(tween::to(header, 1, {{X, 1}}, linear));
    tween::to(dot, 1, {{Y, 1}}, linear);
    tween::delayedCall(0.1, hear("call"));
    tween::delayedCall(0.1, hear("header's call"), header.get());
    // The timeline with dot and the call without an owner go. The menu and the header's call are
    // spared, since the function recognizes the header, and the plain tween of Y is not meant by
    // this and runs on.
    tween::killTimelinesAndCalls([&](const Object& object) { return &object == header.get(); });
    tween::step(0.5);
    EXPECT_EQ(dot->x(), 0);
    EXPECT_EQ(dot->y(), 0.5);
    EXPECT_EQ(header->x(), 0.5);
    EXPECT_EQ(heard, Words{"header's call"});
}

TEST_F(TimelineTest, CallbacksMayEndAndRestartIt) {
    timeline->wait(0.1);
    timeline->call([&] {
        heard.push_back("call");
        // Two calls fit into the first quarter of a second, and each restarts the timeline from
        // within its own callback.
        if (heard.size() < 3) timeline->restart();
    });
    timeline->add(tween::to(dot, 1, {{X, 1}}, linear));
    timeline->onComplete = hear("over");
    play(0.25);
    EXPECT_EQ(heard, (Words{"call", "call"}));
    tween::delayedCall(0, [&] { timeline->kill(); });
    play(3);
    EXPECT_EQ(heard.size(), 2u);
    // A killed timeline cannot be revived, neither by a restart nor by new children; X would
    // otherwise go on to 50.
    timeline->restart();
    timeline->add(tween::to(dot, 0.1, {{X, 50}}));
    play(1);
    EXPECT_LT(dot->x(), 1);
}

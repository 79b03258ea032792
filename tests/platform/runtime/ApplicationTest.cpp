/*
 * Drives an application by hand with step(), which moves the time on by the given milliseconds,
 * and checks what one turn does and in which order. Timers, posted calls and event listeners write
 * names into the fixture's list, which is then compared as a whole. The frame rate test uses run()
 * and real time instead, and the last test covers the clock alone.
 */
#include "platform/runtime/Clock.h"
#include "platform/runtime/Timer.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <thread>

using namespace runtime;

using ApplicationTest = RuntimeTest;

TEST_F(ApplicationTest, OneTurnServesTimersThenAnswersThenTheFrame) {
    // The later timer is made and started first, so the expected order can only come from the due
    // times of 20 and 10 ms.
    const auto late = make<Timer>(20, [&] { heard.push_back("late"); });
    const auto early = make<Timer>(10, [&] { heard.push_back("early"); });
    late->start();
    early->start();
    hear(*application->stage(), "renderFrame", "frame");
    // Posts from another thread and joins it, so the call is surely queued before the step.
    std::thread([&] { application->post([&] { heard.push_back("answer"); }); }).join();

    application->step(25);
    EXPECT_EQ(heard, (Heard{"early", "late", "answer", "frame"}));
    application->suspendFrames(true);
    application->step(25);
    // With frames suspended no fifth entry comes, and the two timers have fired for good.
    EXPECT_EQ(heard.size(), 4u);
}

TEST_F(ApplicationTest, RepeatingTimerThatWasHeldUpFiresOnce) {
    const auto timer = make<Timer>(
        50, [&] { heard.push_back("tick"); }, Timer::Mode::REPEATING);
    timer->start();
    // 175 ms cover the due times 50, 100 and 150, yet they give one tick. The next is due 50 ms
    // after this step, at 225, and not at 200: 49 ms more bring nothing, and the last one brings
    // the tick.
    application->step(175);
    EXPECT_EQ(heard.size(), 1u);
    application->step(49);
    EXPECT_EQ(heard.size(), 1u);
    application->step(1);
    EXPECT_EQ(heard.size(), 2u);
    timer->dispose();
    application->step(100);
    EXPECT_EQ(heard.size(), 2u);
}

TEST_F(ApplicationTest, AnErrorEndsOnlyItsOwnEntry) {
    application->addEventListener("uncaughtError", application.get(),
                                  [&](Event& event) { heard.push_back(event.data["message"].text()); });
    application->post([] { throw Error("broken answer"); });
    // The work fails, but its completion callback still runs, after the error has been reported.
    application->inBackground([] { throw Error("broken work"); }, [&] { heard.push_back("done"); });
    application->stage()->addEventListener("stepFrame", application.get(),
                                           [] { throw Error("broken frame"); });
    // Registered after the listener that throws, so it shows that the remaining listeners are
    // still served.
    hear(*application->stage(), "stepFrame", "frame");
    application->step(16);
    EXPECT_EQ(heard, (Heard{"broken answer", "broken work", "done", "broken frame", "frame"}));
}

TEST_F(ApplicationTest, TellsItselfBeforeTheStageThatItSleepsOrWakes) {
    for (const char* type : {"deactivate", "activate"}) {
        // The stage's listener is added first, so the expected order cannot come from the order of
        // registration.
        hear(*application->stage(), type, std::string("stage ") + type);
        hear(*application, type, type);
    }
    application->setActive(false);
    // Repeating the same state must send no second event.
    application->setActive(false);
    application->runWhenActive([&] { heard.push_back("waited"); });
    application->setActive(true);
    EXPECT_EQ(heard, (Heard{"deactivate", "stage deactivate", "activate", "stage activate", "waited"}));
}

TEST_F(ApplicationTest, CapsTheFrameRateInRealTime) {
    application->stage()->setFrameRate(200);
    Clock::reset();
    double seconds = 0;
    int frames = 0;
    application->stage()->addEventListener("stepFrame", application.get(), [&](Event& event) {
        seconds += dynamic_cast<FrameEvent&>(event).seconds;
        // 21 frames have 20 gaps between them. The exit code comes back as the result of run().
        if (++frames == 21) application->exit(7);
    });
    EXPECT_EQ(application->run(), 7);
    // Only a lower bound is checked, with 5 ms of slack, so a slow machine does not fail the test.
    EXPECT_GE(seconds, 0.095); // 20 frames of 5 ms
}

TEST(Clock, StandsStillBetweenSteps) {
    Clock::setNow(1'700'000'000'000.0);
    Clock::advance(250.5);
    const auto ticks = Clock::ticks();
    // The tolerance of 1 allows for the half millisecond being rounded.
    EXPECT_NEAR(Clock::now(), 1'700'000'000'250.0, 1);
    Clock::advance(1000);
    EXPECT_EQ(Clock::ticks(), ticks + 1000);
    Clock::reset();
    EXPECT_GT(Clock::now(), 1'700'000'001'250.0);
}

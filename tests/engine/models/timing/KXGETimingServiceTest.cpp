/*
 * Checks the service that runs callbacks, countdowns and time counters on ticks of about a second.
 * Time moves by stepping the application, mostly in frames of 50 milliseconds, and the clock can
 * be set apart from that to imitate a player who changes it. Callbacks write their names into
 * heard, so both the number and the order of calls can be compared. Later tests replace the source
 * of the time with broken ones, and the last checks how times are written.
 */
#include "engine/models/timing/KXGETimingService.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/runtime/Clock.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "utils/time/RuntimeNativeDateService.h"

using Service = KXGETimingService;

struct TimingTest : RuntimeTest {
    std::shared_ptr<Service> service = make<Service>();

    TimingTest() {
        service->initialize();
        pass(0);
    }
    // Steps whole frames, so 1.1 seconds take 22 of them. The tests go a little past a full second
    // to be sure that its tick has come.
    void pass(double seconds) {
        for (double time = 0; time < seconds * 1000; time += 50)
            application->step(50);
    }
    Callback<> note(const std::string& name) {
        return [this, name] { heard.push_back(name); };
    }
};

TEST_F(TimingTest, CallsBackAtTheTicksAfterEachDelay) {
    // The last number is how many times to repeat after the first call: 0 gives one call and 2
    // gives three. Without it the callback goes on for ever.
    service->setCallback("once", note("once"), 0, 0);
    service->setCallback("thrice", note("thrice"), 2, 2);
    service->setCallback("replaced", note("replaced"), 0);
    // The same name takes the place of the earlier callback, which is never heard.
    service->setCallback("replaced", note("ever"), 5);
    pass(1.2);
    EXPECT_EQ(heard, Heard{"once"});
    pass(17);
    EXPECT_EQ(std::ranges::count(heard, "thrice"), 3);
    EXPECT_EQ(std::ranges::count(heard, "ever"), 3);
    // 1 + 3 + 3, so nothing else was called.
    EXPECT_EQ(heard.size(), 7u);
}

// After a long frame, a callback without a delay is called for each missed tick. One with a delay
// is called once, even if the delay fits several times into the gap.
TEST_F(TimingTest, AGapIsMadeUpForInTicksNotInCalls) {
    service->setCallback("each", note("each"), 0);
    service->setCallback("rare", note("rare"), 2);
    application->step(5000); // one long frame
    pass(0.4);
    EXPECT_EQ(std::ranges::count(heard, "each"), 5);
    EXPECT_EQ(std::ranges::count(heard, "rare"), 1);

    heard.clear();
    runtime::Clock::setNow(runtime::Clock::now() + 3'600'000); // the player sets the clock forward
    pass(1.1);
    // An hour holds many delays of two seconds, yet there is one call and not a flood of them.
    EXPECT_EQ(std::ranges::count(heard, "rare"), 1);
}

// When the clock jumps back, stored moments must move with it, or a wait of seconds would become
// one of five hours.
TEST_F(TimingTest, WhatRunsGoesOnWhenTheClockIsSetBack) {
    constexpr double FIVE_HOURS = 5 * 3'600'000.0;
    const auto savegames = make<KXGESavegameModel>();
    savegames->currentSaveGame = make<KXGESaveGameVO>();
    savegames->currentSaveGame->clientData = make<KXGEClientDataVO>();
    KXGEClientDataVO& data = *savegames->currentSaveGame->clientData;
    KXGEModelContainer::instance().setModel(KXGESavegameModel::KEY, savegames);
    // A minute has passed since this moment. After some two more seconds the distance must be
    // about 62 seconds, although the clock shows hours less.
    data.lastHealthUpdateTimestamp = service->getTime() - 60'000;
    data.lastDrinksUpdateTimestamp = 0; // no kit is missing
    service->setCallback("rare", note("rare"), 3, 0);
    service->setCountdown("health_a", service->getTime() + 3000, note("healed"));
    service->setTimeCounter("since");
    pass(1.1);
    runtime::Clock::setNow(runtime::Clock::now() - FIVE_HOURS);
    pass(1.1);
    EXPECT_NEAR(service->getTime() - data.lastHealthUpdateTimestamp, 62'000, 200);
    // Zero means that nothing is running, so it must not be shifted into a moment that looks real.
    EXPECT_EQ(data.lastDrinksUpdateTimestamp, 0);
    EXPECT_NEAR(service->getTimeCounter("since"), 2100, 200);
    // Only two ticks have passed, and both waits are for three seconds. They come due in the next
    // pass, as if the clock had never moved.
    EXPECT_EQ(heard, Heard());
    pass(1.1);
    EXPECT_EQ(heard, (Heard{"rare", "healed"}));
    // The container outlives the test, so the save game is taken out again.
    KXGEModelContainer::instance().setModel(KXGESavegameModel::KEY, nullptr);
}

// The clock goes back half an hour and an hour then passes, so it ends half an hour ahead and
// never seems to run backwards. Only a comparison with the time of the frames shows that a full
// hour went by.
TEST_F(TimingTest, AClockIsNoticedThatWasSetBackByLessThanThePlayerWasAway) {
    constexpr double HOUR = 3'600'000;
    pass(1.1);
    service->setTimeCounter("since");
    runtime::Clock::setNow(runtime::Clock::now() - HOUR / 2);
    application->step(HOUR);
    EXPECT_NEAR(service->getTimeCounter("since"), HOUR, 200);
}

TEST_F(TimingTest, CountdownsEndOnceAndShowWhatIsLeft) {
    const double start = service->getTime();
    service->setCountdown(
        "health_a", start + 2500,
        [this](const KXGETimingCountdownVO& countdown) {
            heard.push_back("end");
            // The finished countdown must be removed before this callback or without touching the
            // new one, or the new one would vanish along with it.
            service->setCountdown(countdown.id, 0); // a new one of its name
        },
        note("tick"));
    pass(1.1);
    EXPECT_NEAR(service->getCountdown("health_a")->lastTickTime, start + 1050, 60);
    pass(2.1);
    // The end at 2.5 seconds is noticed at the third tick, where the tick is told first and the
    // end after it.
    EXPECT_EQ(heard, (Heard{"tick", "tick", "tick", "end"}));
    EXPECT_NE(service->getCountdown("health_a"), nullptr);
    service->setCountdown("other", start);
    // Removes by the beginning of the name: health_a goes and other stays, as the two calls below
    // show by what they return.
    service->removeAllCountdown("health_");
    EXPECT_FALSE(service->removeCountdown("health_a"));
    EXPECT_TRUE(service->removeCountdown("other"));
}

// Muting stops the calls but not the time, so counters read the full span afterwards.
TEST_F(TimingTest, NothingRunsWhileMutedButTheClock) {
    service->setCallback("each", note("each"), 0);
    const double before = service->getTime();
    service->setTimeCounter("since");
    service->mute(true);
    pass(3.3);
    EXPECT_EQ(heard, Heard());
    EXPECT_GT(service->getTime(), before + 2000);
    EXPECT_EQ(service->getTimeCounter("since"), service->getTime() - before);
    // A counter that was never set gives -1, which can't be mistaken for one that has just started
    // at 0.
    EXPECT_EQ(service->getTimeCounter("unknown"), -1);
    service->mute(false);
    // A second release changes nothing. The ticks missed while muted aren't made up for either, so
    // one second brings one call.
    service->mute(false);
    pass(1);
    EXPECT_EQ(heard, Heard{"each"});
}

namespace {

// Fails at once, inside the call, so the tests needn't wait for an answer.
struct BrokenService : RuntimeNativeDateService {
    void update(Callback<>, Callback<> error) override { error(); }
};

// Chooses the main source of the time and the one that is asked when it fails.
template <class Main, class Fallback>
struct ServiceOf : Service {
    std::shared_ptr<ITimeService> createTimeService() const override { return make<Main>(); }
    std::shared_ptr<ITimeService> createTimeServiceFallback() const override { return make<Fallback>(); }
};

}

TEST_F(TimingTest, OneSourceOfTheTimeIsEnough) {
    const std::shared_ptr<Service> services[] = {make<ServiceOf<BrokenService, RuntimeNativeDateService>>(),
                                                 make<ServiceOf<BrokenService, BrokenService>>()};
    // The first has a working fallback and reports success; the second has none and reports
    // failure. Before initialize neither can give a time, and asking throws.
    for (const auto& other : services) {
        EXPECT_THROW(other->getTime(), Error);
        other->initialize(note("works"), note("broken"));
    }
    services[0]->update(note("works"), note("broken"));
    EXPECT_EQ(heard, (Heard{"works", "broken", "works"}));
    EXPECT_EQ(services[0]->getTime(), runtime::Clock::now());
    // A service can be initialized only once; later requests go through update.
    EXPECT_THROW(services[0]->initialize(), Error);
}

TEST(TimeTexts, ShowTheLargestUnits) {
    // 90,061,000 milliseconds are one day, one hour, one minute and one second. Parts of a second
    // are dropped, so 59,999 gives 59s, and a negative time reads as zero. The short text keeps
    // the two largest units, or seconds alone below a minute.
    const std::tuple<double, const char*, const char*> cases[] = {{90'061'000, "1d 1h 1m 1s", "1d 1h"},
                                                                  {59'999, "0d 0h 0m 59s", "59s"},
                                                                  {3'600'000, "0d 1h 0m 0s", "1h 0m"},
                                                                  {-5, "0d 0h 0m 0s", "0s"}};
    for (const auto& [time, full, simple] : cases) {
        EXPECT_EQ(Service::timeToString(time), full);
        EXPECT_EQ(Service::timeToSimpleString(time), simple);
    }
}

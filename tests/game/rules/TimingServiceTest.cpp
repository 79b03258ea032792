/*
 * Checks the countdowns that heal a wounded hero, the text for the time left, and the end of an
 * event under different time zones. The fixture puts one wounded hero into the save game and
 * registers the models in the shared container. Clock, locale and the `TZ` variable are global, so
 * the tests that change them put them back at the end.
 */
#include "game/rules/TimingService.h"

#include "game/rules/GlobalModel.h"
#include "localization/Locale.h"
#include "platform/runtime/Clock.h"
#include "platform/runtime/Dates.h"
#include "tests/game/SaveGameDoubles.h"

struct TimingServiceTest : SaveGameTest {
    std::shared_ptr<TimingService> timing = make<TimingService>();
    std::shared_ptr<GlobalModel> global = make<GlobalModel>();
    KXGEHeroVOPtr patient = hero("dovan-1");

    TimingServiceTest() {
        timing->initialize();
        KXGEModelContainer::instance().setModel(GameManager::KEY, make<GameManager>());
        KXGEModelContainer::instance().setModel(GlobalModel::KEY, global);
        savegames->currentSaveGame = make<SaveGameVO>();
        savegames->clientData().heroes = {patient};
        global->healthIncreasePerSecond = 1;
        // Ten points are missing, which the expected length of the countdown depends on.
        patient->setCurrentHP(patient->maxHP() - 10);
    }
};

TEST_F(TimingServiceTest, CountsDownToAWoundedHerosHealth) {
    EXPECT_TRUE(timing->registerCountdownToRecuperateHealth(patient->id, false));
    // With 10 points missing at 1 per second, the countdown is expected to end 9000 ms from now.
    EXPECT_EQ(timing->getCountdown("health_" + patient->id)->endTime, timing->getTime() + 9000);
    EXPECT_FALSE(timing->registerCountdownToRecuperateHealth(patient->id, false)) << "it has one";
    // The running countdown has to go first, otherwise the refusals below could come from it and
    // would prove nothing about their own reason.
    timing->removeCountdownToRecuperateHealth();
    EXPECT_FALSE(timing->registerCountdownToRecuperateHealth(patient->id, true)) << "no ship of that id";

    patient->resetHP();
    EXPECT_FALSE(timing->registerCountdownToRecuperateHealth(patient->id, false));
    patient->setCurrentHP(1);
    // The hero is wounded again, so only the rate can be the reason for the refusal. NaN is listed
    // apart because it makes ordinary comparisons false.
    for (const double rate : {0.0, -1.0, std::nan("")}) {
        global->healthIncreasePerSecond = rate;
        EXPECT_FALSE(timing->registerCountdownToRecuperateHealth(patient->id, false));
    }
}

TEST_F(TimingServiceTest, ShowsWhatIsLeftInTheLargestUnits) {
    Locale::restart();
    Locale::instance().setApplicationSupportedLanguages({"en"}, "en");
    Locale::instance().addText("en", "recuperate_health_days", "&1d &2h");
    Locale::instance().addText("en", "recuperate_health_hours", "&1h &2m");
    Locale::instance().addText("en", "recuperate_health_minutes", "&1m &2sec");
    // Two neighbouring units are shown, starting with the largest that fits: 26 hours are 1 day
    // and 2 hours, 220 minutes are 3 hours and 40 minutes. Below a minute the minutes stay as 0.
    EXPECT_EQ(TimingService::getTextTimeLeft(26 * 3'600'000.0), "1d 2h");
    EXPECT_EQ(TimingService::getTextTimeLeft(220 * 60'000.0), "3h 40m");
    EXPECT_EQ(TimingService::getTextTimeLeft(59'000), "0m 59sec");
    EXPECT_EQ(TimingService::getTextTimeLeft(0), "");
    EXPECT_EQ(timing->getTextRecuperateHealth("health_nobody"), "");
    Locale::restart();
}

TEST_F(TimingServiceTest, AnEventEndsAtOneMomentEverywhere) {
    runtime::Clock::setNow(runtime::parseDate("2027-03-27T20:00Z")); // the night before Europe's summer time
    timing->update();
    for (const char* zone : {"UTC", "Europe/Berlin", "America/Los_Angeles"}) {
        setenv("TZ", zone, 1);
        tzset();
        // The file is loaded again in each zone, since its date carries no zone and a reading by
        // local time would give a different end.
        templatesModel->initialize(
            json(R"({'events': {'eventspvp': [{'key': 'e', 'end_date': '2027-03-28 23:00:00'}]}})"), false);
        // 23:00 on the 28th in Central European summer time is 21:00 UTC, 25 hours after 20:00 UTC
        // on the 27th. With the winter offset it would be 26.
        EXPECT_EQ(templatesModel->getEventPVPTemplateById("e")->endDate - timing->getNormalizedTime(),
                  25 * 3'600'000.0)
            << zone;
    }
    unsetenv("TZ");
    tzset();
    runtime::Clock::reset();
}

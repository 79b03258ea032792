/*
 * Checks the start of the main controller with a root whose configuration step throws, and the
 * music setting that has to hold even though that start never reaches a log-in. Adding the root to
 * the stage sets the start off, and the root writes its steps and the error into one string.
 */
#include "engine/main/KXGEMainController.h"

#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/models/timing/KXGETimingService.h"
#include "engine/utils/KXGELocalSettings.h"
#include "engine/utils/KXGESoundManager.h"
#include "platform/runtime/Mixer.h"
#include "tests/platform/lattice/LayerTest.h"

namespace {

/// Its third step runs into a mistake.
struct Root : KXGEMainController {
    std::string shown;

    void showStep(unsigned number, const std::string&) override { shown += toText(number) + " "; }
    // Throws instead of calling either callback, so the controller itself has to turn the
    // exception into onLoadError(). The string then reads "1 2 3 connection".
    void initAppConfig(Callback<>, Callback<>) override { throw Error("mistake"); }
    void onLoadError(const std::string& errorCode) override { shown += errorCode; }
    void onLoginComplete() override {}
    void showLoginScreen() override {}
    void activateApplicationRoutine(Callback<>, Callback<>) override {}
};

struct KXGEMainControllerTest : LayerTest {
    KXGEMainControllerTest() {
        replaceModel<KXGEStatsManager>();
        replaceModel<KXGETimingService>();
    }
};

}

TEST_F(KXGEMainControllerTest, AMistakeEndsTheStartWithItsStepsError) {
    EXPECT_EQ(add(make<Root>())->shown, "1 2 3 connection");
}

TEST_F(KXGEMainControllerTest, WhatThePlayerHasSwitchedOffIsSilentBeforeAnyLogIn) {
    // Adds a new root on each call, so that the setting is read by a start. The 0.05 seconds
    // outlast the fade-in of 0.01, and samples of 1000 should then come out above 900. The
    // buffer's 1024 values are 512 frames of two channels.
    const auto loudestMusic = [this] {
        add(make<Root>());
        const auto sounds = getModel<KXGESoundManager>();
        sounds->fadeInTime = 0.01;
        sounds->addSound("menu", make<runtime::Sound>(runtime::Sound::Samples(100'000, 1000)));
        sounds->playMusic("menu");
        layer->advance(0.05);
        std::int16_t part[1024];
        application->mixer().mix(part, std::size(part) / 2);
        sounds->stopMusic();
        return *std::ranges::max_element(part);
    };
    EXPECT_GT(loudestMusic(), 900);
    KXGELocalSettings::instance().setMusicEnabled(false);
    application->mixer().mix(nullptr, 1024); // the first one's end
    EXPECT_EQ(loudestMusic(), 0);
}

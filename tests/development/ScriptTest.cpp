#include "development/Script.h"

#include <gtest/gtest.h>

/// In the rhythm of the screen, what comes after hours in the background is one long frame.
TEST(ScriptTest, AFrameAfterHoursAwayIsNoTimeInWhichNothingChanged) {
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    const development::Options options({"--monkey", "1"});
    const auto script = make<development::Script>(options, *application, nullptr);
    script->begin();
    application->step(3'600'000);
    EXPECT_FALSE(script->hasFailed());
}

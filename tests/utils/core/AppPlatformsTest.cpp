/*
 * Checks that the platform follows from the device's manufacturer, and the scale and design size
 * from the screen's and the original size.
 */
#include "utils/core/AppPlatforms.h"

#include "platform/runtime/Device.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "utils/debug/Debugger.h"

using App = AppPlatforms;

TEST_F(RuntimeTest, ADevicesMakerTellsItsPlatform) {
    struct Case {
        const char* manufacturer;
        int platform;
        const char* name;
        bool isDesktop;
    };
    for (const auto& [manufacturer, platform, name, isDesktop] : std::initializer_list<Case>{
             {"Apple iOS", App::IOS_VERSION, "IOS", false},
             {"ANDROID", App::ANDROID_VERSION, "ANDROID", false},
             {"Linux", App::WEB_VERSION, "WEB", true},
         }) {
        runtime::Device::current().manufacturer = manufacturer;
        // The argument is the same each time, yet two cases end on other platforms: the
        // manufacturer outranks it.
        App::detectPlatform(App::WEB_VERSION);
        EXPECT_EQ(App::platform, platform);
        EXPECT_EQ(App::platformStr(), name);
        EXPECT_EQ(App::isDesktop(), isDesktop);
        EXPECT_EQ(App::isOnline(), isDesktop);
    }
    App::platform = App::IOS_VERSION;
}

TEST_F(RuntimeTest, ADesignIsAsHighAsTheScreen) {
    App::setScreenSize({1536, 2048});
    EXPECT_TRUE(App::isIpad());
    EXPECT_EQ(App::appScale(), 1) << "the screen's own size is the design's";
    App::setOriginalSize({640, 1024});
    // The heights give 2048 / 1024 = 2, the width becomes 1536 / 2 = 768, and the margin is (768 -
    // 640) / 2 = 64.
    EXPECT_EQ(App::appScale(), 2);
    EXPECT_EQ(App::appSize(), (Point{768, 1024}));
    EXPECT_EQ(Debugger::log(), "\nMARGIN={64,0}");
    Debugger::clearLog();
}

/*
 * Checks how versions are compared and recognised, and how the platform is derived from the
 * device's manufacturer text.
 */
#include "engine/utils/KXGEPlatformUtils.h"

#include "platform/runtime/Device.h"
#include "tests/platform/runtime/RuntimeTest.h"

using Platforms = KXGEPlatformUtils;

TEST(KXGEPlatformUtils, WeighsVersions) {
    struct Case {
        const char *first, *second;
        std::int64_t difference;
    };
    // The difference is second minus first, with the leading parts weighed 1'000'000'000,
    // 1'000'000 and 1'000. So 1.1000 weighs 1'000'000'000 + 1000 * 1'000'000, as much as 2.0. A
    // part that is missing or no number counts as 0.
    for (const auto& [first, second, difference] : std::initializer_list<Case>{
             {"1.3.2", "1.3.3", 1'000},
             {"1.3.3", "1.3.2", -1'000},
             {"1.3", "1.3.0", 0},
             {"1.1000", "2.0", 0},
             {"1.0.0.1.0", "1.0.0.0.1", 0},
             {"1.x.3", "1.0.3", 0},
             {"0.0", "3.0", 3'000'000'000},
             {"", "0", 0},
         })
        EXPECT_EQ(Platforms::compareNumericVersions(first, second), difference) << first << " " << second;

    EXPECT_TRUE(Platforms::isNumericVersion("1.3.2"));
    EXPECT_TRUE(Platforms::isNumericVersion("1..2"));
    EXPECT_FALSE(Platforms::isNumericVersion("1.3a"));
    EXPECT_FALSE(Platforms::isNumericVersion(""));
}

struct Platform : RuntimeTest {};

TEST_F(Platform, IsFoundByTheDevicesDescription) {
    // "Android Linux" contains both words, so Android has to win over the desktop.
    const std::pair<const char*, const char*> cases[] = {{"Apple iOS", Platforms::IOS_ID},
                                                         {"Android Linux", Platforms::ANDROID_ID},
                                                         {"Linux", Platforms::DESKTOP_ID}};
    for (const auto& [manufacturer, id] : cases) {
        runtime::Device::current().manufacturer = manufacturer;
        EXPECT_EQ(Platforms::searchPlatformByCapabilities(), id);
    }
    // The refused id changes nothing: the device still says Linux from the last case.
    EXPECT_THROW(Platforms::setPlatform("iOS"), Error);
    EXPECT_EQ(Platforms::platform(), Platforms::DESKTOP_ID);
}

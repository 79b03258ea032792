/*
 * Checks the height of the stage without a screen and for three screen sizes.
 */
#include "game/catalogue/Constants.h"

#include "tests/platform/runtime/RuntimeTest.h"

TEST(Constants, TheStageHasTheScreensShape) {
    EXPECT_EQ(Constants::getStageHeight(), 960) << "until there is a screen";
    // The width is scaled to 640 and the height with it: 1024 * 640 / 768 = 853.3, cut to 853.
    const std::tuple<int, int, int> cases[] = {{640, 1136, 1136}, {768, 1024, 853}, {1536, 2048, 853}};
    for (const auto& [width, height, expected] : cases) {
        const auto application = make<runtime::Application>(runtime::StartOptions{
            .display = runtime::StartOptions::Display::NONE, .width = width, .height = height});
        EXPECT_EQ(Constants::getStageHeight(), expected);
    }
}

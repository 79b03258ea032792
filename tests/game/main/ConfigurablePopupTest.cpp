/*
 * Checks when the configurable popup is due, by changing one AppConfigVO step by step and asking
 * isDue after each change.
 */
#include "game/main/ConfigurablePopup.h"

#include "tests/platform/runtime/RuntimeTest.h"

struct ConfigurablePopupTest : RuntimeTest {};

TEST_F(ConfigurablePopupTest, IsShownEveryThirdTimeToOlderPrograms) {
    AppConfigVO config;
    config.popupContinueButtonText = "Later";
    EXPECT_FALSE(ConfigurablePopup::isDue(config)) << "it is not enabled";
    config.popupEnabled = true;
    EXPECT_TRUE(ConfigurablePopup::isDue(config)) << "it is for everyone";

    config.popupCheckVersion = "1.4.0";
    std::string shown;
    // Seven calls in a row are due at the first, fourth and seventh, so isDue remembers its
    // earlier calls.
    for (int start = 0; start < 7; ++start)
        shown += ConfigurablePopup::isDue(config) ? "x" : "-";
    EXPECT_EQ(shown, "x--x--x");
    // The eighth call would be a "-" in that rhythm, but a modal popup is due regardless.
    config.popupModal = true;
    EXPECT_TRUE(ConfigurablePopup::isDue(config));
    config.popupCheckVersion = "1.3.2";
    EXPECT_FALSE(ConfigurablePopup::isDue(config)) << "the program is not older";

    AppConfigVO untranslated;
    untranslated.popupEnabled = true;
    EXPECT_FALSE(ConfigurablePopup::isDue(untranslated)) << "nobody could close it";
}

/*
 * Checks that the local switches are on while nothing is stored, and that a toggle outlives the
 * memory of the store.
 */
#include "engine/utils/KXGELocalSettings.h"

#include "tests/platform/runtime/RuntimeTest.h"

struct LocalSettings : RuntimeTest {};

TEST_F(LocalSettings, AreOnAtFirstAndSurviveTheProgram) {
    KXGELocalSettings::instance().toggleSoundEnabled();
    runtime::Store::forgetAll(); // as after a kill

    const auto settings = KXGELocalSettings::instance();
    EXPECT_FALSE(settings.soundEnabled());
    EXPECT_TRUE(settings.musicEnabled());
    EXPECT_TRUE(settings.notificationsToken().isNull());
}

TEST_F(LocalSettings, GetNoDefaultsOnceAnythingIsStored) {
    // With the token alone in the store, the absent music switch reads as off.
    runtime::Store::open("local_settings")->set("notificationsToken", "t");
    EXPECT_FALSE(KXGELocalSettings::instance().musicEnabled());
}

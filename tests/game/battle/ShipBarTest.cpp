#include "game/battle/starship/ShipBar.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/battle/starship/PowerMeterProgressBar.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/StatsManager.h"
#include "platform/tween/Tweening.h"
#include "tests/platform/lattice/LayerTest.h"

namespace {

constexpr auto FALLING = "sfx_vxkx_ui_bar_fill_01";

struct ShipBarTest : LayerTest {
    std::shared_ptr<KXGESoundManager> sounds = make<KXGESoundManager>();
    std::shared_ptr<HealthProgressBar> bar;

    ShipBarTest() {
        sounds->addSound(FALLING, make<runtime::Sound>(runtime::Sound::Samples(runtime::Sound::SAMPLE_RATE)));
        KXGEModelContainer::instance().setModel(KXGESoundManager::KEY, sounds);
        const auto pictures = make<lattice::AssetManager>();
        for (const char* name : {"bar_live_empty", "bar_live_full"})
            pictures->addTexture(name, lattice::Texture::fromColor(60, 25, 0xFFFFFF));
        bar = add(make<HealthProgressBar>(pictures, true));
        bar->setMaximum(1000);
        bar->setValueWithoutAnimation(500);
    }
};

}

TEST_F(ShipBarTest, ARefreshOfTheScreenLeavesTheMovingBarAlone) {
    bar->setValue(320);
    bar->setValueWithoutAnimation(320);
    EXPECT_TRUE(sounds->isPlayed(FALLING));
    tween::step(0.3);
    EXPECT_FALSE(sounds->isPlayed(FALLING));

    bar->setValue(100);
    bar->setValueWithoutAnimation(0);
    EXPECT_FALSE(sounds->isPlayed(FALLING)) << "it stands where it has to";
}

TEST_F(ShipBarTest, APowerIsReadyWithExactlyItsPrice) {
    TextFormat::registerFormats();
    KXGEModelContainer::instance().setModel(StatsManager::KEY, make<StatsManager>());
    const auto level = make<KXGEPowerEffectsLevelTemplate>();
    level->cost = 10;
    const auto power = make<KXGEPowerTemplate>();
    power->powerEffectsByLevel[1] = level;
    const auto pictures = make<lattice::AssetManager>();
    for (const char* name : {"power_empty_", "power_", "icon_", "circle_number_power"})
        pictures->addTexture(name, lattice::Texture::fromColor(40, 40, 0xFFFFFF));
    const auto meter = add(make<PowerMeterProgressBar>(pictures, make<ShipVO>(make<ShipTemplate>()),
                                                       make<KXGEPowerVO>(power, 1)));
    meter->setEnergy(9);
    EXPECT_FALSE(meter->highlighted());
    meter->setEnergy(10);
    EXPECT_TRUE(meter->highlighted());
}

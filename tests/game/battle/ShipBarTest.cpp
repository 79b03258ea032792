/*
 * Tests the health bar and the power meters of a ship as a battle refreshes them. The fixture
 * registers a sound manager in the shared container before it builds the bar, and the tests use
 * the falling sound as the sign that the bar is still moving. The meters are checked by setting
 * the energy, refreshing them, and then reading their highlight and counting the charge events.
 */
#include "game/battle/starship/ShipBar.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/battle/starship/PowerMetersView.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/StatsManager.h"
#include "platform/tween/Tweening.h"
#include "tests/game/gui/shown.h"
#include "tests/platform/lattice/LayerTest.h"

namespace {

constexpr auto FALLING = "sfx_vxkx_ui_bar_fill_01";

struct ShipBarTest : LayerTest {
    std::shared_ptr<KXGESoundManager> sounds = make<KXGESoundManager>();
    std::shared_ptr<HealthProgressBar> bar;

    ShipBarTest() {
        // The sound has a body of SAMPLE_RATE samples, so that it can be found playing while the
        // bar moves.
        sounds->addSound(FALLING, make<runtime::Sound>(runtime::Sound::Samples(runtime::Sound::SAMPLE_RATE)));
        KXGEModelContainer::instance().setModel(KXGESoundManager::KEY, sounds);
        const auto pictures = make<lattice::AssetManager>();
        for (const char* name : {"bar_live_empty", "bar_live_full"})
            pictures->addTexture(name, lattice::Texture::fromColor(60, 25, 0xFFFFFF));
        bar = add(make<HealthProgressBar>(pictures, true));
        // The maximum comes before the value, so the bar starts half full, at 500 of 1000, without
        // a movement.
        bar->setMaximum(1000);
        bar->setValueWithoutAnimation(500);
    }
};

}

TEST_F(ShipBarTest, ARefreshOfTheScreenLeavesTheMovingBarAlone) {
    const auto number = findShown<ScrollNumber>(bar);
    bar->setValue(320);
    EXPECT_EQ(number->value(), 320);
    // This is the value that the bar is already moving to, so the refresh must not cut the
    // movement short: the sound goes on until the tween ends.
    bar->setValueWithoutAnimation(320);
    EXPECT_TRUE(sounds->isPlayed(FALLING));
    tween::step(0.3);
    EXPECT_FALSE(sounds->isPlayed(FALLING));

    bar->setValue(100);
    // Here the refresh brings another value than the 100 under way, so the movement ends at once,
    // and the sound with it.
    bar->setValueWithoutAnimation(0);
    EXPECT_FALSE(sounds->isPlayed(FALLING)) << "it stands where it has to";
    EXPECT_EQ(number->value(), 0);
}

TEST_F(ShipBarTest, APowerIsReadyWithExactlyItsPriceAndReportsEachChargeOnce) {
    TextFormat::registerFormats();
    const auto stats = make<StatsManager>();
    KXGEModelContainer::instance().setModel(StatsManager::KEY, stats);
    int charges = 0;
    stats->addEventListener(KXGEStatsEvent::POWER_CHARGED, stats.get(), [&] { ++charges; });
    const auto level = make<KXGEPowerEffectsLevelTemplate>();
    level->cost = 10;
    const auto power = make<KXGEPowerTemplate>();
    // Filed under level 1, the level with which the ship's power is made below.
    power->powerEffectsByLevel[1] = level;
    const auto ship = make<ShipVO>(make<ShipTemplate>());
    ship->powers = {make<KXGEPowerVO>(power, 1)};
    const auto pictures = make<lattice::AssetManager>();
    for (const char* name : {"bg_power1", "power_empty_", "power_", "icon_", "circle_number_power"})
        pictures->addTexture(name, lattice::Texture::fromColor(40, 40, 0xFFFFFF));
    const auto game = make<KXGEGameVO>();
    const auto meters = add(make<PowerMetersView>(pictures, ship, game));
    const auto meter = meters->getPowerById(power->id);

    // One short of the price of 10, so the meter stays dark.
    game->userEnergy.set("", 9);
    meters->updateUI();
    EXPECT_FALSE(meter->highlighted());
    game->userEnergy.set("", 20);
    meters->updateUI();
    EXPECT_TRUE(meter->highlighted());
    // Called while the energy is still 20: the charge was counted when the meter lit up, and
    // asking again adds none.
    meters->updatePower(power->id);
    EXPECT_EQ(charges, 1) << "it waits for its targets and isn't paid yet";

    // The price is paid, 20 - 10 = 10, and what is left is exactly enough for another use. That is
    // the second charge; the repeated call must not make it a third.
    game->userEnergy.set("", 10);
    meters->updatePower(power->id);
    meters->updatePower(power->id);
    EXPECT_TRUE(meter->highlighted());
    EXPECT_EQ(charges, 2);
    game->userEnergy.set("", 9); // a rival has stolen some
    meters->updateUI();
    EXPECT_FALSE(meter->highlighted());
    // Falling to 9 put the meter out, so reaching 10 again is a new charge, the third.
    game->userEnergy.set("", 10);
    meters->updateUI();
    EXPECT_EQ(charges, 3);
    game->userEnergy.set("", 0);
    meters->updatePower(power->id);
    EXPECT_FALSE(meter->highlighted());
}

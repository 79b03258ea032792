/*
 * Checks which sounds are on the manager's list and how loud they really are. The list is read
 * through isPlayed, the loudness from samples that the application's mixer produces. Two clocks
 * are involved: stepping the application lets sounds run on, while advancing the layer moves the
 * fades between tracks.
 */
#include "engine/utils/KXGESoundManager.h"
#include "platform/runtime/Mixer.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;

namespace {

struct KXGESoundManagerTest : LayerTest {
    std::shared_ptr<KXGESoundManager> sounds = make<KXGESoundManager>();

    KXGESoundManagerTest() {
        // The factor 2 stands for the two channels. The samples are constant at 1000, so the
        // loudest one mixed shows the volume directly.
        constexpr std::size_t TENTH_OF_A_SECOND = 2 * runtime::Sound::SAMPLE_RATE / 10;
        for (const char* id : {"menu", "battle", "hit"})
            sounds->addSound(id, make<runtime::Sound>(runtime::Sound::Samples(TENTH_OF_A_SECOND, 1000)));
    }
    std::vector<std::string> listed() const {
        return filtered(std::vector<std::string>{"menu", "battle", "hit"},
                        [this](const std::string& id) { return sounds->isPlayed(id); });
    }
    void fade(double seconds) {
        for (double time = 0; time < seconds; time += 0.05)
            layer->advance(0.05);
        loudest(); // volumes change over a part, so that they don't click
    }
    int loudest() const {
        std::int16_t part[1024];
        // The mixer counts frames of two samples, hence half the size of the array.
        application->mixer().mix(part, std::size(part) / 2);
        return *std::ranges::max_element(part);
    }
    // Outlasts the short sounds: an effect has ended afterwards, and music is still listed because
    // it starts over.
    void wait() {
        for (int i = 0; i < 20; ++i)
            application->step(20);
    }
};

}

TEST_F(KXGESoundManagerTest, OneTrackPlaysAndWaitsWhileMusicIsOff) {
    sounds->playMusic("menu");
    wait();
    EXPECT_THAT(listed(), ElementsAre("menu")) << "it begins anew without end";
    sounds->setMusicEnabled(false);
    // A track chosen while music is off replaces the earlier one on the list, and is the one that
    // plays later.
    sounds->playMusic("battle");
    EXPECT_THAT(listed(), ElementsAre("battle"));
    sounds->setMusicEnabled(true);
    wait();
    EXPECT_THAT(listed(), ElementsAre("battle"));
    sounds->stopMusic();
    EXPECT_THAT(listed(), ElementsAre());
}

TEST_F(KXGESoundManagerTest, ARestingApplicationIsSilentAlsoWhileMusicChanges) {
    sounds->playMusic("menu");
    fade(3);
    sounds->playMusic("battle");
    fade(1);
    EXPECT_GT(loudest(), 200) << "both are heard";
    sounds->pauseSounds();
    fade(0);
    EXPECT_EQ(loudest(), 0);
    sounds->resumeSounds(KXGESoundManager::MUSIC);
    // Exactly 1000 means one track at full volume: the pause has ended the change, and "menu"
    // doesn't return.
    EXPECT_EQ(loudest(), 1000);
    EXPECT_THAT(listed(), ElementsAre("battle"));
}

TEST_F(KXGESoundManagerTest, EffectsEndByThemselvesUnlessTheyAreSilent) {
    sounds->playSound("hit");
    EXPECT_THAT(listed(), ElementsAre("hit"));
    wait();
    EXPECT_THAT(listed(), ElementsAre());

    sounds->playSound("hit", 100);
    sounds->setSoundEnabled(false);
    EXPECT_THAT(listed(), ElementsAre()) << "what plays is stopped";
    // While sounds are off, the effect doesn't run down, so it is still listed after the wait. It
    // ends once sounds are enabled and resumed.
    sounds->playSound("hit");
    wait();
    EXPECT_THAT(listed(), ElementsAre("hit")) << "what comes later is only on the list";
    sounds->setSoundEnabled(true);
    sounds->resumeSounds();
    wait();
    EXPECT_THAT(listed(), ElementsAre());
}

#include "engine/utils/KXGESoundManager.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;

namespace {

struct KXGESoundManagerTest : LayerTest {
    std::shared_ptr<KXGESoundManager> sounds = make<KXGESoundManager>();

    KXGESoundManagerTest() {
        constexpr std::size_t TENTH_OF_A_SECOND = 2 * runtime::Sound::SAMPLE_RATE / 10;
        for (const char* id : {"menu", "battle", "hit"})
            sounds->addSound(id, make<runtime::Sound>(runtime::Sound::Samples(TENTH_OF_A_SECOND)));
    }
    std::vector<std::string> listed() const {
        return filtered(std::vector<std::string>{"menu", "battle", "hit"},
                        [this](const std::string& id) { return sounds->isPlayed(id); });
    }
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
    sounds->playMusic("battle");
    EXPECT_THAT(listed(), ElementsAre("battle"));
    sounds->setMusicEnabled(true);
    wait();
    EXPECT_THAT(listed(), ElementsAre("battle"));
    sounds->stopMusic();
    EXPECT_THAT(listed(), ElementsAre());
}

TEST_F(KXGESoundManagerTest, EffectsEndByThemselvesUnlessTheyAreSilent) {
    sounds->playSound("hit");
    EXPECT_THAT(listed(), ElementsAre("hit"));
    wait();
    EXPECT_THAT(listed(), ElementsAre());

    sounds->playSound("hit", 100);
    sounds->setSoundEnabled(false);
    EXPECT_THAT(listed(), ElementsAre()) << "what plays is stopped";
    sounds->playSound("hit");
    wait();
    EXPECT_THAT(listed(), ElementsAre("hit")) << "what comes later is only on the list";
    sounds->setSoundEnabled(true);
    sounds->resumeSounds();
    wait();
    EXPECT_THAT(listed(), ElementsAre());
}

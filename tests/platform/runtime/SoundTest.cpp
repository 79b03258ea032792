#include "platform/runtime/Sound.h"
#include "tests/Folders.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <fstream>
#include <sstream>

using namespace runtime;

struct SoundTest : RuntimeTest {
    std::shared_ptr<Sound> sound = make<Sound>(Sound::Samples(Sound::SAMPLE_RATE / 5, 0)); // 100 ms
    std::shared_ptr<SoundChannel> play(int loops, const std::string& name) {
        const auto channel = sound->play(0, loops);
        hear(*channel, "soundComplete", name);
        return channel;
    }
};

TEST_F(SoundTest, KeepsTimeInSilence) {
    const auto once = play(0, "once"), twice = play(1, "twice"), stopped = play(0, "stopped");
    sound.reset();
    application->step(60);
    EXPECT_NEAR(once->position(), 60, 0.1);
    stopped->stop();
    application->step(60);
    EXPECT_EQ(heard, (Heard{"once"}));
    EXPECT_NEAR(twice->position(), 20, 0.1);
    application->step(60);
    application->step(60);
    EXPECT_EQ(heard, (Heard{"once", "twice"}));
}

TEST_F(SoundTest, DecodesMp3SoThatItLoopsWithoutAGap) {
    std::ifstream file(folders::source() + "/tests/platform/runtime/tone.mp3", std::ios::binary);
    std::stringstream content;
    content << file.rdbuf();
    const Sound::Samples tone = Sound::decode(content.str());
    ASSERT_EQ(tone.size() / 2, Sound::SAMPLE_RATE / 5) << "the format's padding belongs to no sound";
    for (std::size_t i = 0; i < tone.size(); ++i) // 440 Hz at half the volume, in whole cycles
        ASSERT_NEAR(tone[i],
                    16384 * std::sin(2 * M_PI * 440 * static_cast<double>(i / 2) / Sound::SAMPLE_RATE), 1000);
    EXPECT_THROW(Sound::decode("no sound at all"), Error);
}

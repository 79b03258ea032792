#include "platform/runtime/Sound.h"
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

TEST_F(SoundTest, DecodesMp3) {
    std::ifstream file(VESPARON_SOURCE_DIR "/tests/platform/runtime/tone.mp3", std::ios::binary);
    std::stringstream content;
    content << file.rdbuf();
    const auto tone = make<Sound>(Sound::decode(content.str()));
    EXPECT_NEAR(tone->length(), 200, 60); // the format fills its frames up
    EXPECT_THROW(Sound::decode("no sound at all"), Error);
}

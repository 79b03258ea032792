/*
 * Plays made-up sounds and a short MP3 tone, and checks what the mixer puts out and when a channel
 * tells that it is complete. Time passes in two ways: application->step() takes milliseconds and
 * brings positions and events forward, while mixed() pulls the next frames from the mixer for
 * comparison.
 */
#include "platform/runtime/Sound.h"
#include "platform/runtime/Mixer.h"
#include "tests/Folders.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <fstream>
#include <sstream>

using namespace runtime;

namespace {

constexpr std::size_t TENTH_OF_A_SECOND = Sound::SAMPLE_RATE / 10;

// Two samples make a frame, so this lasts a tenth of a second.
std::shared_ptr<Sound> even(std::int16_t sample) {
    return make<Sound>(Sound::Samples(2 * TENTH_OF_A_SECOND, sample));
}

/// 0.2 seconds of 440 Hz at half the volume, in whole cycles.
std::string tone() {
    std::ifstream file(folders::source() + "/tests/platform/runtime/tone.mp3", std::ios::binary);
    std::stringstream content;
    content << file.rdbuf();
    return content.str();
}

}

struct SoundTest : RuntimeTest {
    SoundTest() { application->step(0); } // from now on time stands still

    std::shared_ptr<SoundChannel> play(const std::shared_ptr<Sound>& sound, int loops,
                                       const std::string& name) {
        const auto channel = sound->play(0, loops);
        hear(*channel, "soundComplete", name);
        return channel;
    }
    /// What the loudspeaker gets next.
    Sound::Samples mixed(std::size_t frames) {
        Sound::Samples samples(frames * 2);
        application->mixer().mix(samples.data(), frames);
        return samples;
    }
    int loudest(std::size_t frames = 512) { return std::ranges::max(mixed(frames)); }
};

TEST_F(SoundTest, KeepsTimeInSilence) {
    auto sound = even(0);
    const auto once = play(sound, 0, "once"), twice = play(sound, 1, "twice"),
               stopped = play(sound, 0, "stopped");
    sound.reset();
    application->step(60);
    EXPECT_NEAR(once->position(), 60, 0.1);
    stopped->stop();
    application->step(60);
    EXPECT_EQ(heard, (Heard{"once"}));
    // After 120 ms a sound of 100 ms with one loop stands 20 ms into its second round.
    EXPECT_NEAR(twice->position(), 20, 0.1);
    application->step(60);
    application->step(60);
    EXPECT_EQ(heard, (Heard{"once", "twice"}));
}

TEST_F(SoundTest, DecodesMp3SoThatItLoopsWithoutAGap) {
    Sound::decode(tone())->play(0, 1);
    const Sound::Samples twice = mixed(5 * TENTH_OF_A_SECOND);
    for (std::size_t i = 0; i < twice.size(); ++i) {
        // Both samples of a frame share one moment, hence i / 2. Two rounds of the tone fill 0.4
        // of the 0.5 seconds, and silence must follow.
        const double time = static_cast<double>(i / 2) / Sound::SAMPLE_RATE;
        ASSERT_NEAR(twice[i], time < 0.4 ? 16384 * std::sin(2 * M_PI * 440 * time) : 0, 1000) << time;
    }
    EXPECT_THROW(Sound::decode("no sound at all"), Error);
}

TEST_F(SoundTest, ALongPieceLoopsToTheSampleWhileItIsDecoded) {
    const std::string file = tone(),
                      music = file.substr(file.find("\xFF\xFB", 4)); // without what tells its length
    std::string piece;
    while (piece.size() < 100 * file.size())
        piece += music;
    Mp3Decoder decoder(piece);
    Sound::Samples all;
    while (all.size() < 2 * decoder.length())
        std::ranges::copy(decoder.samplesFrom(all.size() / 2), std::back_inserter(all));

    // Rounded down to a whole tenth, so less than a tenth of a second is left before the piece
    // goes back to its beginning.
    const std::size_t start = decoder.length() / TENTH_OF_A_SECOND * TENTH_OF_A_SECOND;
    Sound::decode(piece)->play(static_cast<double>(start) * 1000 / Sound::SAMPLE_RATE, 1);
    for (std::size_t i = start * 2; i < all.size() + 4 * TENTH_OF_A_SECOND; i += 1024) {
        const Sound::Samples part = mixed(512);
        for (std::size_t j = 0; j < part.size(); ++j)
            ASSERT_NEAR(part[j], all[(i + j) % all.size()], 1) << i + j;
    }
}

TEST_F(SoundTest, WhatBeginsTogetherIsAsLoudAsOne) {
    const auto sound = even(8000);
    sound->play()->stop();
    EXPECT_EQ(loudest(), 0) << "it was stopped before anybody heard it";
    // Of these three one is stopped and two begin in the same mix, so 8000 is heard and not 16000.
    sound->play()->stop();
    sound->play();
    sound->play();
    EXPECT_EQ(loudest(1500), 8000);
    sound->play();
    EXPECT_EQ(loudest(), 16000) << "it begins later";
}

TEST_F(SoundTest, ManyLoudSoundsAreTurnedDownTogether) {
    // Each call makes a sound of its own, so the levels add up: 4 * 20000 + 1000 = 81000, far
    // beyond what a 16-bit sample holds.
    for (int i = 0; i < 4; ++i)
        even(20000)->play();
    even(1000)->play(0, 100);
    EXPECT_LT(loudest(), 29205) << "1 dB below full scale";
    EXPECT_GT(loudest(), 29100);
    mixed(TENTH_OF_A_SECOND);
    // The loud ones are over by now. These 50 * 512 = 25600 frames give the volume time to come
    // back.
    for (int i = 0; i < 50; ++i)
        loudest();
    EXPECT_EQ(loudest(), 1000);
}

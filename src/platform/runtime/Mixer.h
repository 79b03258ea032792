#pragma once

#include "platform/runtime/Mp3Decoder.h"

#include <atomic>
#include <mutex>
#include <optional>

namespace runtime {

/// What the mixer and the game both know of a playing sound.
struct SoundChannel::Voice {
    Voice(std::shared_ptr<const Sound::Content> sound, std::size_t first, int repeats, double loudness)
        : content(std::move(sound)), loops(repeats), heard(static_cast<float>(loudness)), next(first),
          volume(loudness) {
        if (!content->mp3.empty()) decoder.emplace(content->mp3);
    }
    std::span<const std::int16_t> samplesFrom(std::size_t frame) {
        return decoder ? decoder->samplesFrom(frame) : std::span(content->samples).subspan(frame * 2);
    }

    const std::shared_ptr<const Sound::Content> content;
    std::optional<Mp3Decoder> decoder;
    int loops;
    float heard; // how far the volume has come

    std::atomic<std::size_t> next; // in frames: one sample for each ear
    std::atomic<double> volume;
    std::atomic<bool> isStopped = false, hasEnded = false;
};

/// Mixes all that plays. Without a sound output, or when nobody listens, it keeps time all the same.
class Mixer {
public:
    explicit Mixer(bool isSilent) : _isSilent(isSilent) {}
    ~Mixer();
    Mixer(const Mixer&) = delete;

    void add(std::shared_ptr<SoundChannel> channel);
    /// Tells the channels that have ended.
    void serve();
    /// Adds up the next frames for the sound output; with no place to put them only time passes.
    void mix(std::int16_t* output, std::size_t frames);

private:
    void openOutput();
    void passSilence();
    void mixVoice(SoundChannel::Voice& voice, float* sum, std::size_t frames);

    bool _isSilent, _isOpened = false;
    unsigned _output = 0;
    double _silentUntil = 0; // how far time has passed without an output
    std::mutex _mutex;       // of the list: the sound output has a thread of its own
    std::vector<std::shared_ptr<SoundChannel>> _channels;
    std::vector<float> _sum;
    float _gain = 1; // below 1 while the sum would be too loud
};

}

/*
 * Sums the playing voices into one 16-bit stereo stream and moves each voice on in time. With a
 * sound device, SDL's thread calls mix() through the callback; without one, add() and serve() run
 * it with no output for the time that has passed. The mutex guards the channel list both ways. A
 * voice only marks its end there, and serve() later drops the channel and raises the event.
 */
#include "platform/runtime/Mixer.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Device.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace runtime {

namespace {

constexpr double FRAMES_PER_MILLISECOND = Sound::SAMPLE_RATE / 1000.0;
constexpr std::size_t TOGETHER = 1024; // frames: what begins within them can't be told apart
constexpr float LOUDEST = 29200;       // 1 dB below what cuts peaks off
constexpr float GAIN_RISE = 0.02f;     // for each part that is mixed

}

Mixer::~Mixer() {
    // Closing the device first ends the callback, which would otherwise still use the members.
    if (_output) SDL_CloseAudioDevice(_output);
    if (_isOpened) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::add(std::shared_ptr<SoundChannel> channel) {
    if (!_isSilent && !_isOpened) openOutput();
    // Before the lock, since mix() takes the same mutex, and before the channel joins, so that
    // time already passed isn't charged to it.
    passSilence();
    const std::lock_guard lock(_mutex);
    SoundChannel::Voice& voice = *channel->_voice;
    const auto isTwin = [&](const auto& playing) {
        const SoundChannel::Voice& other = *playing->_voice;
        return other.content == voice.content && other.next < TOGETHER && !other.isStopped &&
               other.volume > 0;
    };
    // One sound twice at once is only louder: the second run just keeps time.
    if (std::ranges::any_of(_channels, isTwin)) voice.volume = voice.heard = 0;
    _channels.push_back(std::move(channel));
}

void Mixer::openOutput() {
    // Set before the attempt, so that a failure isn't tried again with every sound.
    _isOpened = true;
    SDL_AudioSpec wanted{};
    wanted.freq = Sound::SAMPLE_RATE;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = 512; // 12 ms: a gem is heard when it is seen
    wanted.userdata = this;
    wanted.callback = [](void* self, Uint8* output, int bytes) {
        static_cast<Mixer*>(self)->mix(reinterpret_cast<std::int16_t*>(output), bytes / 4);
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        _output = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_output)
        SDL_PauseAudioDevice(_output, 0);
    else
        trace(std::string("No sound output: ") + SDL_GetError());
}

void Mixer::passSilence() {
    const double now = Clock::exactTicks();
    const auto frames = static_cast<std::size_t>(std::max(0.0, now - _silentUntil) * FRAMES_PER_MILLISECOND);
    if (!_output && !_channels.empty()) {
        mix(nullptr, frames);
        // Only whole frames pass and the rest is kept: 10.01 ms are 441.4 frames, so the time
        // moves on by 441 frames, which is 10 ms.
        _silentUntil += static_cast<double>(frames) / FRAMES_PER_MILLISECOND;
    } else {
        // Idle time is dropped, or the next sound would start with a leap.
        _silentUntil = now;
    }
}

void Mixer::serve() {
    passSilence();
    std::vector<std::shared_ptr<SoundChannel>> ended;
    {
        const std::lock_guard lock(_mutex);
        std::erase_if(_channels, [&](const auto& channel) {
            const bool hasEnded = channel->_voice->hasEnded;
            if (hasEnded) ended.push_back(channel);
            return hasEnded;
        });
    }
    // Outside the lock, as a listener may play the next sound, and add() locks too.
    for (const auto& channel : ended) {
        Event complete("soundComplete");
        if (!channel->disposed()) channel->dispatchContained(complete);
    }
}

void Mixer::mix(std::int16_t* output, std::size_t frames) {
    const std::lock_guard lock(_mutex);
    _sum.assign(output ? frames * 2 : 0, 0.f);
    for (const auto& channel : _channels)
        mixVoice(*channel->_voice, output ? _sum.data() : nullptr, frames);

    float peak = 1;
    for (const float sample : _sum)
        peak = std::max(peak, std::abs(sample));
    // A peak of 60000 gives 29200 / 60000 = 0.49 for this part; from there 26 quiet parts lead
    // back to 1.
    _gain = std::min({1.f, _gain + GAIN_RISE, LOUDEST / peak}); // down at once, softly up again
    std::ranges::transform(_sum, output,
                           [this](float sample) { return static_cast<std::int16_t>(sample * _gain); });
}

void Mixer::mixVoice(SoundChannel::Voice& voice, float* sum, std::size_t frames) {
    if (voice.isStopped && voice.next == 0) { // nobody has heard it: its end needs no fade
        voice.hasEnded = true;
        return;
    }
    // Volumes change over the whole part, so that neither a fade nor a stop can be heard as a click.
    const float wanted = voice.isStopped ? 0 : static_cast<float>(voice.volume);
    const float step = (wanted - voice.heard) / static_cast<float>(frames);
    // What can't be heard only counts frames, which spares an MP3 its decoding.
    const bool isHeard = sum && (wanted > 0 || voice.heard > 0);

    const std::size_t length = voice.content->length;
    std::size_t next = voice.next;
    while (frames > 0) {
        // With 2 loops the sound runs three times; the jump back happens inside a part, so no gap
        // arises.
        if (next >= length && voice.loops-- > 0) next = 0;
        if (next >= length) break;
        std::size_t count = std::min(frames, length - next);
        if (isHeard) {
            const auto samples = voice.samplesFrom(next);
            count = std::min(count, samples.size() / 2);
            for (std::size_t i = 0; i < count * 2; i += 2) {
                voice.heard += step;
                *sum++ += static_cast<float>(samples[i]) * voice.heard;
                *sum++ += static_cast<float>(samples[i + 1]) * voice.heard;
            }
        }
        next += count;
        frames -= count;
    }
    voice.heard = wanted;
    voice.next = next;
    // The count is 0 when the part ends exactly with the last run, and below 0 when it reaches
    // past it.
    voice.hasEnded = voice.isStopped || (next >= length && voice.loops <= 0);
}

}

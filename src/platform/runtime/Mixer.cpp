#include "platform/runtime/Mixer.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Device.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace runtime {

namespace {

constexpr double FRAMES_PER_MILLISECOND = Sound::SAMPLE_RATE / 1000.0;

}

Mixer::~Mixer() {
    if (_output) SDL_CloseAudioDevice(_output);
    if (_isOpened) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::add(std::shared_ptr<SoundChannel> channel) {
    if (!_isSilent && !_isOpened) openOutput();
    passSilence();
    const std::lock_guard lock(_mutex);
    _channels.push_back(std::move(channel));
}

void Mixer::openOutput() {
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
        _silentUntil += static_cast<double>(frames) / FRAMES_PER_MILLISECOND;
    } else {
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
    std::transform(_sum.begin(), _sum.end(), output, [](float sample) {
        return static_cast<std::int16_t>(std::clamp(sample, -32768.f, 32767.f));
    });
}

void Mixer::mixVoice(SoundChannel::Voice& voice, float* sum, std::size_t frames) {
    const std::size_t length = voice.samples->size() / 2;
    // Volumes change over the whole part, so that neither a fade nor a stop can be heard as a click.
    const float wanted = voice.isStopped ? 0 : static_cast<float>(voice.volume);
    const float step = (wanted - voice.heard) / static_cast<float>(frames);

    std::size_t next = voice.next;
    for (std::size_t i = 0; i < frames; ++i, ++next) {
        if (next >= length && voice.loops-- > 0) next = 0;
        if (next >= length) break;
        voice.heard += step;
        if (!sum) continue;
        sum[i * 2] += static_cast<float>((*voice.samples)[next * 2]) * voice.heard;
        sum[i * 2 + 1] += static_cast<float>((*voice.samples)[next * 2 + 1]) * voice.heard;
    }
    voice.next = next;
    voice.hasEnded = voice.isStopped || (next >= length && voice.loops <= 0);
}

}

/*
 * Decodes MP3 files into shared content and starts channels on it. Each play() makes a voice,
 * which the game steers through the channel while the mixer moves it on.
 */
#include "platform/runtime/Sound.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/Mixer.h"

namespace runtime {

std::shared_ptr<Sound> Sound::decode(std::string_view file) {
    // In frames: 441000, or ten seconds.
    constexpr std::size_t LONG = 10 * SAMPLE_RATE;

    Mp3Decoder decoder(file);
    Content content{decoder.length(), {}, {}};
    if (content.length > LONG) {
        content.mp3 = file;
        return make<Sound>(std::move(content));
    }
    content.samples.reserve(content.length * 2);
    // Each part begins where the samples so far end: 2304 samples mean frame 1152.
    while (content.samples.size() < content.length * 2) {
        const auto part = decoder.samplesFrom(content.samples.size() / 2);
        content.samples.insert(content.samples.end(), part.begin(), part.end());
    }
    return make<Sound>(std::move(content));
}

std::shared_ptr<SoundChannel> Sound::play(double startMilliseconds, int loops, double volume) const {
    const auto first = static_cast<std::size_t>(std::max(0.0, startMilliseconds) * SAMPLE_RATE / 1000);
    auto channel = make<SoundChannel>();
    // The voice comes before the mixer's add(), which reads it at once.
    channel->_voice = std::make_shared<SoundChannel::Voice>(_content, first, loops, volume);
    Application::current().mixer().add(channel);
    return channel;
}

double SoundChannel::position() const {
    return static_cast<double>(_voice->next) * 1000 / Sound::SAMPLE_RATE;
}

double SoundChannel::volume() const {
    return _voice->volume;
}

void SoundChannel::setVolume(double volume) {
    _voice->volume = volume;
}

void SoundChannel::onDispose() {
    // Only a mark: the mixer fades a voice already begun over its next part, and then drops the
    // channel.
    _voice->isStopped = true;
    EventDispatcher::onDispose();
}

}

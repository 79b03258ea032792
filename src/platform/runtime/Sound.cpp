#include "platform/runtime/Sound.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/Mixer.h"

#include <mpg123.h>

namespace runtime {

Sound::Samples Sound::decode(std::string_view content) {
    const std::unique_ptr<mpg123_handle, decltype(&mpg123_delete)> decoder(mpg123_new(nullptr, nullptr),
                                                                           mpg123_delete);
    mpg123_param(decoder.get(), MPG123_ADD_FLAGS, MPG123_FORCE_STEREO | MPG123_QUIET, 0);
    mpg123_param(decoder.get(), MPG123_FORCE_RATE, SAMPLE_RATE, 0);
    mpg123_open_feed(decoder.get());
    mpg123_feed(decoder.get(), reinterpret_cast<const unsigned char*>(content.data()), content.size());

    Samples samples;
    std::int16_t part[1 << 14];
    std::size_t bytes = 0;
    for (int state = MPG123_OK; state == MPG123_OK || state == MPG123_NEW_FORMAT;) {
        state = mpg123_read(decoder.get(), reinterpret_cast<unsigned char*>(part), sizeof part, &bytes);
        samples.insert(samples.end(), part, part + bytes / sizeof *part);
    }
    if (samples.empty()) throw Error("This is no MP3 sound");
    return samples;
}

double Sound::length() const {
    return static_cast<double>(_samples->size() / 2) * 1000 / SAMPLE_RATE;
}

std::shared_ptr<SoundChannel> Sound::play(double startMilliseconds, int loops, double volume) const {
    const auto first = static_cast<std::size_t>(std::max(0.0, startMilliseconds) * SAMPLE_RATE / 1000);
    auto channel = make<SoundChannel>();
    channel->_voice = std::make_shared<SoundChannel::Voice>(_samples, first, loops, volume);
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
    _voice->isStopped = true;
    EventDispatcher::onDispose();
}

}

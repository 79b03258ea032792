#pragma once

#include "platform/core/Core.h"

namespace runtime {

class SoundChannel;

/// Channels share what it holds, so a sound may go while it still plays.
class Sound : public Object {
public:
    /// Two channels of 16 bits at SAMPLE_RATE.
    using Samples = std::vector<std::int16_t>;
    static constexpr int SAMPLE_RATE = 44100;

    /// Long pieces keep their MP3 file instead of samples, and are decoded while they play: a minute of
    /// samples takes ten megabytes.
    struct Content {
        std::size_t length; // in frames: one sample for each ear
        Samples samples;
        std::string mp3;
    };

    explicit Sound(Content content) : _content(std::make_shared<const Content>(std::move(content))) {}
    explicit Sound(Samples samples) : Sound(Content{samples.size() / 2, std::move(samples), {}}) {}
    /// Reads an MP3 file; may run on any thread. Throws an Error when it is none.
    static std::shared_ptr<Sound> decode(std::string_view file);

    /// Loops are the repeats after the first run.
    std::shared_ptr<SoundChannel> play(double startMilliseconds = 0, int loops = 0, double volume = 1) const;

private:
    std::shared_ptr<const Content> _content;
};

/// A sound that plays, heard or not: time passes in silence too. It ends with "soundComplete" unless stopped.
class SoundChannel : public EventDispatcher {
public:
    /// Milliseconds since the current run began.
    double position() const;
    double volume() const;
    void setVolume(double volume);
    void stop() { dispose(); }

protected:
    void onDispose() override;

private:
    friend class Mixer;
    friend class Sound;
    struct Voice;
    std::shared_ptr<Voice> _voice;
};

}

#pragma once

#include "platform/core/Core.h"

namespace runtime {

class SoundChannel;

/// Decoded samples. Channels share them, so a sound may go while it still plays.
class Sound : public Object {
public:
    /// Two channels of 16 bits at SAMPLE_RATE.
    using Samples = std::vector<std::int16_t>;
    static constexpr int SAMPLE_RATE = 44100;

    explicit Sound(Samples samples) : _samples(std::make_shared<const Samples>(std::move(samples))) {}
    /// Reads an MP3 file's content; may run on any thread. Throws an Error when it is none.
    static Samples decode(std::string_view content);

    double length() const; // milliseconds
    /// Loops are the repeats after the first run.
    std::shared_ptr<SoundChannel> play(double startMilliseconds = 0, int loops = 0, double volume = 1) const;

private:
    std::shared_ptr<const Samples> _samples;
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

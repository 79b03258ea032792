#pragma once

#include "platform/lattice/Animation.h"
#include "platform/lattice/Image.h"

namespace lattice {

/// Shows textures one after the other while it is on the frame clock: juggler().add(clip).
/// Event: "complete" at the end of every pass.
class MovieClip : public Image, public Animation {
public:
    explicit MovieClip(std::vector<TexturePtr> frames, double framesPerSecond = 12);

    std::size_t numFrames() const { return _frames.size(); }
    std::size_t currentFrame() const { return _frame; }
    void setCurrentFrame(std::size_t frame);
    double framesPerSecond() const { return _rate; }
    bool loop() const { return _loop; }
    void setLoop(bool loop) { _loop = loop; }

    void play() { _isPlaying = true; }
    void pause() { _isPlaying = false; }
    /// Also goes back to the first frame.
    void stop();
    bool isPlaying() const { return _isPlaying; }

    void advance(double seconds) override;
    bool isOver() const override { return disposed(); }

private:
    std::vector<TexturePtr> _frames;
    double _rate;
    double _time = 0; // within the current frame
    std::size_t _frame = 0;
    bool _loop = true;
    bool _isPlaying = true;
};

}

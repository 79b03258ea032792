#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"
#include "platform/tween/Timeline.h"

/// A cover across which a band of light sweeps every few seconds.
class ImageWithGlow : public lattice::Sprite {
public:
    ImageWithGlow(const lattice::TexturePtr& texture, const lattice::TexturePtr& glowTexture,
                  bool autoPlay = false)
        : _image(make<lattice::Image>(texture)), _glow(make<lattice::Image>(glowTexture)),
          _autoPlay(autoPlay) {}

    // From the next sweep on
    double repeatDelay = 4; // seconds
    double timeScale = 1.5;

    void play();
    void stop(bool finishCurrentGlow = true);
    bool isPlaying() const { return _isPlaying; }

protected:
    void init() override;

private:
    void sweep();

    lattice::ImagePtr _image, _glow;
    bool _autoPlay, _isPlaying = false;
    tween::TimelinePtr _sweep;
};

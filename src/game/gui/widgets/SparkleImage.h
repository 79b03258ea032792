#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// A small shine that grows, drifts and fades, again and again after a rest, from its first moment on the
/// stage.
class SparkleImage : public lattice::Sprite {
public:
    explicit SparkleImage(lattice::TexturePtr texture) : _image(make<lattice::Image>(std::move(texture))) {}

    double animationMinDuration = 0.5, animationMaxDuration = 0.7;       // seconds
    double animationWaitMinDuration = 1, animationWaitMaxDuration = 1.5; // between two shines
    Point offset;         // from the sparkle's place to the picture's corner
    Point endPosRelative; // how far it drifts

protected:
    void init() override;

private:
    void start();
    void wait();
    void shine();

    lattice::ImagePtr _image;
};

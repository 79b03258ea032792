#pragma once

#include "platform/lattice/Scale3Textures.h"
#include "platform/lattice/Sprite.h"

/// A strip with two ends whose middle repeats instead of stretching.
/// The game has no use for this so far; it uses lattice::Scale3Image.
class Scale3HorizontalTiledImage : public lattice::Sprite {
public:
    Scale3HorizontalTiledImage(lattice::Scale3Textures textures, double w)
        : sc3Texture(std::move(textures)), _totalWidth(w) {}

    lattice::Scale3Textures sc3Texture;

    void setWidth(double width) override;

protected:
    void init() override;

private:
    void build();

    double _totalWidth;
};

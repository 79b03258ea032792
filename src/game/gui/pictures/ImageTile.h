#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Texture.h"

/// Repeats the texture of a single picture file over an area, at its own size.
class ImageTile : public lattice::Image {
public:
    ImageTile(const lattice::TexturePtr& texture, double fillWidth, double fillHeight) : Image(texture) {
        if (!texture) return;
        setTexturePart({0, 0, fillWidth / texture->width(), fillHeight / texture->height()});
        setSize(fillWidth, fillHeight);
    }
};

#pragma once

#include "platform/lattice/Texture.h"

namespace lattice {

/// A texture in three slices: two ends that keep their length, and a middle.
struct Scale3Textures {
    enum class Direction { HORIZONTAL, VERTICAL };

    TexturePtr texture;
    double first = 0, middle = 0; // lengths in logical pixels of the texture; the rest is the last slice
    Direction direction = Direction::HORIZONTAL;

    /// The first, second or third slice (0 to 2) as a texture.
    TexturePtr slice(int index) const;
};

}

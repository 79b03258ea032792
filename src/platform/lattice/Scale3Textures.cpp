/*
 * Cuts one slice out of a texture, with its full size across the direction.
 */
#include "platform/lattice/Scale3Textures.h"

namespace lattice {

TexturePtr Scale3Textures::slice(int index) const {
    if (!texture) return nullptr;
    const double width = texture->width(), height = texture->height();
    const bool isHorizontal = direction == Direction::HORIZONTAL;
    // Index must be 0 to 2, as the next edge is read too. Lengths 10 and 20 of 50 give the last
    // slice 30 to 50.
    const double edges[] = {0, first, first + middle, isHorizontal ? width : height};
    const double start = edges[index], length = edges[index + 1] - start;
    return make<Texture>(texture, isHorizontal ? Rectangle{start, 0, length, height}
                                               : Rectangle{0, start, width, length});
}

}

#pragma once

#include "platform/lattice/Scale3Textures.h"
#include "platform/lattice/Skin.h"

namespace lattice {

/// Keeps both ends of a texture and stretches the middle.
class Scale3Image : public Skin {
public:
    using Direction = Scale3Textures::Direction;
    explicit Scale3Image(const Scale3Textures& slices)
        : Scale3Image(slices.texture, slices.first, slices.middle, slices.direction) {}
    /// The lengths of the first end and of the middle, in logical pixels of the texture.
    Scale3Image(TexturePtr texture, double first, double middle, Direction direction = Direction::HORIZONTAL)
        : Skin(std::move(texture)), _first(first), _middle(middle), _direction(direction) {}

protected:
    void paint(Painter& painter) override;

private:
    double _first, _middle;
    Direction _direction;
};

}

#pragma once

#include "platform/lattice/Skin.h"

namespace lattice {

/// Repeats its texture, which may be a part of an atlas, from the top left corner on.
class TiledImage : public Skin {
public:
    explicit TiledImage(TexturePtr texture) : Skin(std::move(texture)) {}

protected:
    void paint(Painter& painter) override;
};

}

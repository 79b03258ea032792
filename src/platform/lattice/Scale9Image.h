#pragma once

#include "platform/lattice/Skin.h"

namespace lattice {

/// Keeps the corners of a texture and stretches the rest about its centre.
class Scale9Image : public Skin {
public:
    /// The centre, in logical pixels of the texture.
    Scale9Image(TexturePtr texture, const Rectangle& centre) : Skin(std::move(texture)), _centre(centre) {}

protected:
    void paint(Painter& painter) override;

private:
    Rectangle _centre;
};

}

#pragma once

#include "platform/lattice/DisplayObject.h"

namespace lattice {

/// A texture at its own size. Without a texture it is empty.
class Image : public DisplayObject {
public:
    explicit Image(TexturePtr texture);

    const TexturePtr& texture() const { return _texture; }
    /// Takes the new picture's size, or stretches it to the old one's. An empty image always takes it.
    void setTexture(TexturePtr texture, bool keepSize = false);
    /// Multiplies the texture's colours.
    Color color() const { return _color; }
    void setColor(Color color);
    Smoothing smoothing() const { return _smoothing; }
    void setSmoothing(Smoothing smoothing);
    /// The part of the texture that is shown, 0 to 1. Beyond 1 the textures of single picture files repeat.
    void setTexturePart(const Rectangle& part);

    Rectangle contentBounds() override;

protected:
    void paint(Painter& painter) override;

private:
    TexturePtr _texture;
    Rectangle _part{0, 0, 1, 1};
    Color _color = 0xFFFFFF;
    Smoothing _smoothing = Smoothing::LINEAR;
};

}

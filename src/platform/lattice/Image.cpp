/*
 * Keeps a texture with its tint, shown part and smoothing, and hands them to the painter at the
 * texture's own size. The setters report a change; setTexture() also reports a new size, since the
 * bounds come from the texture.
 */
#include "platform/lattice/Image.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Texture.h"

namespace lattice {

Image::Image(TexturePtr texture) : _texture(std::move(texture)) {}

void Image::setTexture(TexturePtr texture, bool keepSize) {
    if (_texture == texture) return;
    const Rectangle before = contentBounds();
    _texture = std::move(texture);
    const Rectangle now = contentBounds();
    if (keepSize && !before.isEmpty() && !now.isEmpty()) {
        // A texture 50 wide in place of one 100 wide doubles the scale, so the image looks as wide
        // as before.
        setScaleX(scaleX() * before.width / now.width);
        setScaleY(scaleY() * before.height / now.height);
    }
    // Texture and smoothing may be set in either order, so both setters ask for the mipmaps.
    if (_smoothing == Smoothing::TRILINEAR && _texture) _texture->provideMipmaps();
    changed();
    resized();
}

void Image::setColor(Color color) {
    if (_color == color) return;
    _color = color;
    changed();
}

void Image::setSmoothing(Smoothing smoothing) {
    _smoothing = smoothing;
    if (smoothing == Smoothing::TRILINEAR && _texture) _texture->provideMipmaps();
    changed();
}

void Image::setTexturePart(const Rectangle& part) {
    _part = part;
    changed();
}

Rectangle Image::contentBounds() {
    return _texture ? Rectangle{0, 0, _texture->width(), _texture->height()} : Rectangle{};
}

void Image::paint(Painter& painter) {
    if (_texture) painter.image(*_texture, contentBounds(), _part, _color, _smoothing);
}

}

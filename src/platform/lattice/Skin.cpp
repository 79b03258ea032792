/*
 * Keeps a picture's logical size apart from its texture: it starts at the texture's size, or 0 by
 * 0 without one, and afterwards only the two size setters alter it.
 */
#include "platform/lattice/Skin.h"

#include "platform/lattice/Texture.h"

namespace lattice {

Skin::Skin(TexturePtr texture)
    : _texture(std::move(texture)), _width(_texture ? _texture->width() : 0),
      _height(_texture ? _texture->height() : 0) {}

void Skin::setWidth(double width) {
    if (_width == width) return;
    _width = width;
    changed();
    resized();
}

void Skin::setHeight(double height) {
    if (_height == height) return;
    _height = height;
    changed();
    resized();
}

// The size stays as it was, so resized() isn't called.
void Skin::setTexture(TexturePtr texture) {
    if (_texture == texture) return;
    _texture = std::move(texture);
    changed();
}

void Skin::setColor(Color color) {
    if (_color == color) return;
    _color = color;
    changed();
}

}

/*
 * Puts a strip together from three slices, with the middle one tiled. A new width isn't reached by
 * scaling: the pieces are disposed and built again.
 */
#include "game/gui/pictures/Scale3HorizontalTiledImage.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/TiledImage.h"

void Scale3HorizontalTiledImage::init() {
    Sprite::init();
    build();
}

void Scale3HorizontalTiledImage::setWidth(double width) {
    _totalWidth = width;
    build();
}

void Scale3HorizontalTiledImage::build() {
    disposeChildren();
    const auto first = make<lattice::Image>(sc3Texture.slice(0));
    const auto middle = make<lattice::TiledImage>(sc3Texture.slice(1));
    const auto last = make<lattice::Image>(sc3Texture.slice(2));
    // With ends of 20 each, a width of 100 leaves 60 for the middle. A width of 30 leaves 0, and
    // the strip stays 40 wide.
    middle->setWidth(std::max(0.0, _totalWidth - first->width() - last->width()));
    middle->setX(first->width());
    last->setX(middle->x() + middle->width());
    for (const lattice::DisplayObjectPtr& piece :
         std::initializer_list<lattice::DisplayObjectPtr>{first, middle, last})
        addChild(piece);
}

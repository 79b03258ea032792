#include "platform/lattice/TiledImage.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Texture.h"

namespace lattice {

void TiledImage::paint(Painter& painter) {
    if (!texture() || texture()->width() <= 0 || texture()->height() <= 0) return;
    const double tileWidth = texture()->width(), tileHeight = texture()->height();
    const Rectangle all = contentBounds();
    for (double y = 0; y < all.height; y += tileHeight)
        for (double x = 0; x < all.width; x += tileWidth) {
            const double width = std::min(tileWidth, all.width - x);
            const double height = std::min(tileHeight, all.height - y);
            painter.image(*texture(), {x, y, width, height}, {0, 0, width / tileWidth, height / tileHeight},
                          color());
        }
}

}

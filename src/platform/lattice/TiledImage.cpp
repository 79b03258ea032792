/*
 * Fills the content bounds with copies of the texture, row by row, cutting those at the edges
 * through their texture coordinates.
 */
#include "platform/lattice/TiledImage.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Texture.h"

#include <cmath>

namespace lattice {

namespace {

/// Visits the pieces of a row of tiles: their places, and the parts of the texture that they show.
template <class Visit>
void forEachTile(double length, double tile, double scroll, Visit visit) {
    // Starts at or before 0 so that no gap is left. With length 150, tile 100 and scroll 30 it
    // starts at -70: the pieces are 0 to 30 showing the texture from 0.7 on, 30 to 130 whole, and
    // 130 to 150 showing its first 0.2.
    double start = std::fmod(scroll, tile);
    if (start > 0) start -= tile;
    for (; start < length; start += tile) {
        const double from = std::max(0.0, start), to = std::min(length, start + tile);
        if (to > from) visit(from, to - from, (from - start) / tile, (to - from) / tile);
    }
}

}

void TiledImage::setScrollX(double x) {
    if (_scrollX == x) return;
    _scrollX = x;
    changed();
}

void TiledImage::setScrollY(double y) {
    if (_scrollY == y) return;
    _scrollY = y;
    changed();
}

void TiledImage::paint(Painter& painter) {
    // A tile without size would never advance the loop in forEachTile().
    if (!texture() || texture()->width() <= 0 || texture()->height() <= 0) return;
    const Rectangle all = contentBounds();
    forEachTile(
        all.height, texture()->height(), _scrollY, [&](double y, double height, double v, double down) {
            forEachTile(all.width, texture()->width(), _scrollX,
                        [&](double x, double width, double u, double across) {
                            painter.image(*texture(), {x, y, width, height}, {u, v, across, down}, color());
                        });
        });
}

}

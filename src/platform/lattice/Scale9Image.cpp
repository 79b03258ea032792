/*
 * Draws a texture as a grid of three by three parts. Columns and rows are sliced independently,
 * and each cell combines the boundaries of one column with those of one row, both in the content
 * and in the texture.
 */
#include "platform/lattice/Scale9Image.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Slices.h"
#include "platform/lattice/Texture.h"

namespace lattice {

void Scale9Image::paint(Painter& painter) {
    if (!texture()) return;
    const Rectangle all = contentBounds();
    const Slices across = slice(texture()->width(), _centre.x, _centre.width, all.width);
    const Slices down = slice(texture()->height(), _centre.y, _centre.height, all.height);
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const Rectangle place{across.place[column], down.place[row],
                                  across.place[column + 1] - across.place[column],
                                  down.place[row + 1] - down.place[row]};
            // Skips cells without an area, for instance a whole row when its two boundaries
            // coincide.
            if (place.isEmpty()) continue;
            painter.image(*texture(), place,
                          {across.part[column], down.part[row], across.part[column + 1] - across.part[column],
                           down.part[row + 1] - down.part[row]},
                          color());
        }
}

}

/*
 * Draws a texture in three parts along one axis, each filling the whole extent across it. The
 * slices give four boundaries in the content and four in the texture; a part lies between two
 * neighbouring ones.
 */
#include "platform/lattice/Scale3Image.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Slices.h"
#include "platform/lattice/Texture.h"

namespace lattice {

void Scale3Image::paint(Painter& painter) {
    if (!texture()) return;
    const bool isHorizontal = _direction == Direction::HORIZONTAL;
    const Rectangle all = contentBounds();
    const Slices s = slice(isHorizontal ? texture()->width() : texture()->height(), _first, _middle,
                           isHorizontal ? all.width : all.height);
    for (int i = 0; i < 3; ++i) {
        const double place = s.place[i], size = s.place[i + 1] - place;
        const double part = s.part[i], share = s.part[i + 1] - part;
        // A part without length has nothing to show, so no quad is spent on it.
        if (size <= 0) continue;
        if (isHorizontal)
            painter.image(*texture(), {place, 0, size, all.height}, {part, 0, share, 1}, color());
        else
            painter.image(*texture(), {0, place, all.width, size}, {0, part, 1, share}, color());
    }
}

}

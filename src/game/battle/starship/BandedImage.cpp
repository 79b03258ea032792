/*
 * Draws and touches a picture only where it lies under its bands. The bands are in the parent's
 * coordinates, so paint() subtracts the picture's position from them, while hitContent() adds it
 * to the touched point.
 */
#include "game/battle/starship/BandedImage.h"

#include "platform/lattice/Painter.h"

void BandedImage::paint(lattice::Painter& painter) {
    const Rectangle all = contentBounds();
    for (const Rectangle& band : _bands) {
        // With the picture at x 30, a band that begins at 100 begins at 70 within the picture.
        const Rectangle open = all.intersected({band.x - x(), band.y - y(), band.width, band.height});
        for (const Rectangle& part : _parts) {
            const Rectangle seen = open.intersected(part);
            if (seen.isEmpty()) continue;
            // The second rectangle is the same piece as shares of the picture: 50 of a width of
            // 200 becomes 0.25. Where bands or parts overlap, the piece is drawn more than once.
            painter.image(
                *texture(), seen,
                {seen.x / all.width, seen.y / all.height, seen.width / all.width, seen.height / all.height},
                color(), smoothing());
        }
    }
}

lattice::DisplayObjectPtr BandedImage::hitContent(Point point) {
    const Point place{point.x + x(), point.y + y()};
    const bool isSeen =
        std::ranges::any_of(_bands, [&](const Rectangle& band) { return band.contains(place); });
    return isSeen ? Image::hitContent(point) : nullptr;
}

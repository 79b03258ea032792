#pragma once

#include "platform/lattice/Image.h"

/// A picture that is seen, and touched, only within upright bands. They stay where they are while it moves.
/// A mask would do the same, but takes several times as long to draw.
class BandedImage : public lattice::Image {
public:
    /// In the parent's coordinates. The picture has its own size.
    BandedImage(lattice::TexturePtr texture, std::vector<Rectangle> bands)
        : Image(std::move(texture)), _bands(std::move(bands)), _parts{contentBounds()} {}

    /// Of the picture, in its own coordinates: the rest is empty and need not be drawn.
    void setFilledParts(std::vector<Rectangle> parts) { _parts = std::move(parts); }

protected:
    void paint(lattice::Painter& painter) override;
    lattice::DisplayObjectPtr hitContent(Point point) override;

private:
    std::vector<Rectangle> _bands, _parts;
};

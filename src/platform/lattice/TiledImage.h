#pragma once

#include "platform/lattice/Skin.h"

namespace lattice {

/// Repeats its texture, which may be a part of an atlas, over any size.
class TiledImage : public Skin {
public:
    explicit TiledImage(TexturePtr texture) : Skin(std::move(texture)) {}

    /// How far the pattern is shifted. It has no end: what leaves on one side comes back on the other.
    double scrollX() const { return _scrollX; }
    double scrollY() const { return _scrollY; }
    void setScrollX(double x);
    void setScrollY(double y);

protected:
    void paint(Painter& painter) override;

private:
    double _scrollX = 0, _scrollY = 0;
};

}

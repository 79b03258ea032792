/*
 * Shows how sliced and tiled skins take sizes above and below that of their picture. A small
 * helper places, sizes and adds each skin, and the sliced ones all share one 120 × 90 frame
 * texture whose ornaments reveal any stretching.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/TiledImage.h"

namespace demos {

using namespace lattice;

void showSkins(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    const TexturePtr frame = frameTexture();
    const auto put = [&](const DisplayObjectPtr& skin, double x, double y, double width, double height) {
        skin->setPosition(x, y);
        skin->setSize(width, height);
        page.addChild(skin);
    };

    page.addChild(caption("Three slices across: 600, 200, 60 and 20 wide; the ends are 60 together", 20, 16));
    // 30 and 60 split the 120-wide frame into 30, 60 and 30. At width 60 nothing is left for the
    // middle, and at 20 even the ends do not fit.
    const auto across = [&] { return make<Scale3Image>(frame, 30, 60); };
    put(across(), 20, 50, 600, 90);
    put(across(), 20, 150, 200, 90);
    put(across(), 240, 150, 60, 90);
    put(across(), 320, 150, 20, 90);

    page.addChild(caption("Three slices down", 400, 160));
    put(make<Scale3Image>(frame, 30, 30, Scale3Image::Direction::VERTICAL), 400, 190, 120, 220);
    put(make<Scale3Image>(frame, 30, 30, Scale3Image::Direction::VERTICAL), 530, 190, 90, 30);

    page.addChild(caption("Nine slices, two of them too small", 20, 250));
    // The rectangle is the middle slice; it leaves 30 and 40 at the sides, 30 and 35 above and
    // below. The corners thus need 70 × 65, so 90 × 60 is too low and 40 × 30 too small both ways.
    const auto nine = [&] { return make<Scale9Image>(frame, Rectangle{30, 30, 50, 25}); };
    put(nine(), 20, 280, 260, 150);
    put(nine(), 290, 280, 90, 60);
    put(nine(), 290, 350, 40, 30);

    page.addChild(caption("Tiles: cut, shifted, and turned without a seam", 20, 450));
    put(make<TiledImage>(tileTexture()), 20, 480, 200, 200);
    const auto shifted = make<TiledImage>(tileTexture());
    put(shifted, 230, 480, 150, 200);
    shifted->setScrollX(20);
    shifted->setScrollY(-84);
    const auto turned = make<TiledImage>(tileTexture());
    // 192 is exactly three tiles, whereas the 200 above cuts into a fourth.
    put(turned, 440, 480, 192, 192);
    turned->setRotation(0.3);
}

}

/*
 * Shows the ways to cut parts out of a display object: a clip rectangle, masks made from shapes, a
 * mask inside a masked parent, and holes in a dim layer. Tiled grounds serve as the content, so
 * the cut edges stand out. The mask shapes run from 0 to 192 like the grounds they cut; they are
 * not laid out in page coordinates.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/InvertedMask.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/TiledImage.h"

namespace demos {

using namespace lattice;

namespace {

std::shared_ptr<TiledImage> tiles(double x, double y, double width, double height) {
    auto ground = make<TiledImage>(tileTexture());
    ground->setPosition(x, y);
    ground->setSize(width, height);
    return ground;
}

}

void showMasks(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    page.addChild(caption("Clip rectangle, upright and turned", 20, 16));
    // Both copies have the same clip rectangle; the second is turned by 0.2 radians to show the
    // clip on a rotated object.
    for (int i = 0; i < 2; ++i) {
        const auto clipped = tiles(40 + i * 300, 60, 240, 160);
        clipped->setClipRect(Rectangle{20, 10, 180, 120});
        clipped->setRotation(i * 0.2);
        page.addChild(clipped);
    }

    page.addChild(caption("Masks: concave, round, and one inside another", 20, 250));
    const auto star = tiles(20, 290, 192, 192);
    // Ten points alternate between five outer tips and five inner notches, which makes the outline
    // concave.
    star->setMask(polygonMask({{96, 0},
                               {124, 66},
                               {192, 74},
                               {140, 118},
                               {156, 188},
                               {96, 150},
                               {36, 188},
                               {52, 118},
                               {0, 74},
                               {68, 66}}));
    page.addChild(star);
    const auto round = tiles(224, 290, 192, 192);
    const auto circle = make<Shape>();
    circle->drawCircle({96, 96}, 90);
    round->setMask(circle);
    page.addChild(round);
    const auto nested = make<Sprite>();
    nested->setPosition(428, 290);
    nested->setMask(polygonMask({{30, 0}, {192, 0}, {192, 162}, {162, 192}, {0, 192}, {0, 30}}));
    const auto inner = tiles(0, 0, 192, 192);
    const auto small = make<Shape>();
    // The circle reaches to 260, past the parent's edge at 192, so the parent's mask has to cut it
    // as well. The purple quad beneath shows wherever the inner mask hides the tiles.
    small->drawCircle({150, 150}, 110);
    inner->setMask(small);
    nested->addChild(make<Quad>(192, 192, 0x7A2BA0));
    nested->addChild(inner);
    page.addChild(nested);

    page.addChild(caption("Holes in a dim layer: 80 × 80 with 80 is a circle", 20, 500));
    page.addChild(tiles(20, 530, 600, 300));
    const auto dim = make<InvertedMask>();
    dim->setPosition(20, 530);
    dim->addChild(make<Quad>(600, 300, 0x000000, 0.8));
    // The last argument rounds the corners; here it equals both sides, which turns the square into
    // a circle.
    dim->addHole({40, 40, 80, 80}, 80);
    dim->addHole({160, 60, 200, 100}, 30);
    dim->addHole({400, 120, 160, 140}, 0);
    // Overlaps two earlier holes: the second from 300 to 360 across and the third from 400 to 440.
    dim->addHole({300, 130, 140, 60}, 60);
    page.addChild(dim);
}

}

/*
 * Lays out the basic display objects for comparison: six images that differ in one or two
 * properties, five blend modes over a blue ground, and one shape holding several outlines. All
 * eleven images share a single gem texture. The shape's fill and line settings act as a state that
 * applies to the drawing calls after them, so the order of those calls matters.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Shape.h"

#include <numbers>

namespace demos {

using namespace lattice;

void showObjects(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    const TexturePtr gem = gemTexture(0xC03BE0);

    page.addChild(caption("Images: alpha, colour, turned, mirrored and slanted, stretched", 20, 20));
    for (int i = 0; i < 6; ++i) {
        const auto image = make<Image>(gem);
        // Turning and mirroring happen about the pivot. With it at a corner, the mirrored image
        // would flip over to the left of its place.
        image->centerPivot();
        image->setPosition(70 + i * 100, 100);
        if (i == 1) image->setAlpha(0.4);
        if (i == 2) image->setColor(0x60FFA0);
        if (i == 3) image->setRotation(std::numbers::pi / 8);
        if (i == 4) image->setScaleX(-1);
        if (i == 4) image->setSkewX(-0.4);
        if (i == 5) image->setSize(90, 50);
        page.addChild(image);
    }

    page.addChild(caption("Blend modes: normal, add, multiply, screen, none", 20, 160));
    for (int i = 0; i < 5; ++i) {
        page.addChild(make<Quad>(0, 0));
        const auto ground = make<Quad>(100, 60, 0x2E7DD0);
        ground->setPosition(20 + i * 120, 210);
        page.addChild(ground);
        const auto image = make<Image>(gem);
        image->setPosition(30 + i * 120, 200);
        // The loop index is used as the enum's value, so the caption is right only while the modes
        // are declared in the order it names.
        image->setBlendMode(static_cast<BlendMode>(i));
        page.addChild(image);
    }

    page.addChild(caption("Shapes: polygon, line, round rectangle, circle", 20, 300));
    const auto shape = make<Shape>();
    shape->setPosition(20, 340);
    shape->setFill(0xF5C542);
    // The last point repeats the first and closes the star.
    shape->drawPolygon({{60, 0},
                        {78, 42},
                        {120, 46},
                        {88, 74},
                        {98, 118},
                        {60, 94},
                        {22, 118},
                        {32, 74},
                        {0, 46},
                        {42, 42},
                        {60, 0}});
    // Alpha 0 turns the fill off, leaving just the outline of the next polygon.
    shape->setFill(0, 0);
    shape->setLine(2, 0xFFFF00, 0.7);
    shape->drawPolygon({{150, 10}, {250, 10}, {270, 30}, {270, 110}, {170, 110}, {150, 90}});
    shape->setFill(0x174A8C);
    shape->setLine(4, 0x30C9FF);
    shape->drawRoundRectangle({300, 10, 120, 100}, 24);
    // Drops the line, which would otherwise also surround the circles.
    shape->setLine(0, 0, 0);
    shape->setFill(0xE04848, 0.6);
    // The two circles overlap from 490 to 530, where the translucent fill shows how they combine.
    shape->drawCircle({480, 60}, 50);
    shape->drawCircle({540, 60}, 50);
    page.addChild(shape);
}

}

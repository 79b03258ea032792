/*
 * Draws the demonstrations' pictures in code, so they need no image files. Each picture function
 * builds a shape and passes it to a common helper, which renders it into a texture at the current
 * layer's content scale; a layer must therefore be current before a picture is requested. Every
 * call renders a new texture, so a page that uses one repeatedly should keep the result.
 */
#include "demos/lattice/Samples.h"

#include "platform/lattice/Layer.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Shape.h"

#include <cmath>
#include <numbers>

namespace demos {

using namespace lattice;

namespace {

// Corners start at 30 degrees and go on in steps of 60, so the hexagon stands on a point. For
// middle 40 and radius 36 the first is about 71.2, 58 and the second 40, 76.
std::vector<Point> hexagon(double middle, double radius) {
    std::vector<Point> points;
    for (int i = 0; i < 6; ++i) {
        const double angle = i * std::numbers::pi / 3 + std::numbers::pi / 6;
        points.push_back({middle + radius * std::cos(angle), middle + radius * std::sin(angle)});
    }
    return points;
}

TexturePtr drawn(const ShapePtr& shape, double width, double height) {
    const auto texture = make<RenderTexture>(width, height, Layer::current()->contentScaleFactor());
    texture->draw(*shape);
    return texture;
}

}

TexturePtr gemTexture(Color color) {
    const auto gem = make<Shape>();
    gem->setFill(color);
    gem->drawPolygon(hexagon(40, 36));
    // Both outlines use the same angles, so equal indices line up and each facet joins two
    // neighbouring corners of one to those of the other.
    const std::vector<Point> rim = hexagon(40, 36), table = hexagon(40, 20);
    for (int i = 0; i < 6; ++i) {
        const int next = (i + 1) % 6;
        // With y downward, facet 3 faces the upper left and is the brightest at 0.27. Its
        // neighbours 2 and 4 get 0.15, and the others are darkened.
        const bool isLit = i >= 2 && i <= 4; // from the upper left
        gem->setFill(isLit ? 0xFFFFFF : 0x000030, isLit ? 0.15 + 0.12 * (i == 3) : 0.25);
        gem->drawPolygon({rim[i], rim[next], table[next], table[i]});
    }
    return drawn(gem, 80, 80);
}

TexturePtr frameTexture() {
    const auto frame = make<Shape>();
    frame->setFill(0x123A6B);
    frame->setLine(3, 0x30C9FF);
    // The points stay 2 inside the 120 × 90 texture, which leaves room for the outer half of the
    // 3-wide line.
    frame->drawPolygon({{20, 2}, {118, 2}, {118, 70}, {100, 88}, {2, 88}, {2, 20}});
    frame->setLine(0, 0, 0);
    frame->setFill(0xF5C542);
    frame->drawCircle({20, 20}, 8);
    frame->drawRectangle({92, 62, 14, 14});
    return drawn(frame, 120, 90);
}

TexturePtr tileTexture() {
    const auto tile = make<Shape>();
    tile->setFill(0x0B2653);
    tile->drawRectangle({0, 0, 64, 64});
    tile->setFill(0x174A8C);
    // The diamond touches the middle of each side, so its tips meet those of the neighbouring
    // tiles.
    tile->drawPolygon({{32, 0}, {64, 32}, {32, 64}, {0, 32}});
    tile->setFill(0x30C9FF, 0.6);
    tile->drawCircle({32, 32}, 8);
    return drawn(tile, 64, 64);
}

TextFieldPtr caption(const std::string& text, double x, double y, double width) {
    TextFormat format;
    format.font = "ExoMedium";
    format.size = 18;
    format.color = 0x9FC8E8;
    auto field = make<TextField>(width, 24, text, format);
    field->setPosition(x, y);
    return field;
}

}

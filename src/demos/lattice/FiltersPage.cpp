/*
 * Shows three ways to alter what is drawn. A table of settings is applied to eight like cards
 * through colour filters, four displacement filters share one map of bands, and a render texture
 * collects twelve prints of a single gem. Only the fourth displaced card is animated here, by a
 * tween that the juggler runs and that shifts the filter's map offset.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/DisplacementFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Tween.h"

namespace demos {

using namespace lattice;

namespace {

// The title sits at 94, just below the 90-high frame. It is a child like the gem, so a filter set
// on the card takes in frame, gem and title together.
SpritePtr card(const std::string& title, double x, double y) {
    auto sprite = make<Sprite>();
    sprite->setPosition(x, y);
    sprite->addChild(make<Image>(frameTexture()));
    const auto gem = make<Image>(gemTexture(0x3BE08A));
    gem->setPosition(20, 5);
    sprite->addChild(gem);
    sprite->addChild(caption(title, 0, 94, 150));
    return sprite;
}

/// Horizontal bands of random strength, 200 × 200.
TexturePtr bands() {
    const auto map = make<RenderTexture>(200, 200);
    for (int i = 0; i < 20; ++i) {
        // The remainders look random but are the same on each run: 0, 239 and 222 for the first
        // three bands.
        const Color strength = static_cast<Color>((i * 7919) % 256);
        // The shift puts the strength into the red byte alone, so 239 becomes 0xEF0000.
        const auto band = make<Quad>(200, 10, strength << 16);
        map->draw(*band, {0, i * 10.0});
    }
    return map;
}

}

void showFilters(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    struct Row {
        const char* title;
        void (*apply)(ColorFilter&);
    };
    constexpr Row ROWS[] = {
        {"none", [](ColorFilter&) {}},
        {"tint 0.5", [](ColorFilter& f) { f.tint(0xFF0000, 0.5); }},
        {"tint 1", [](ColorFilter& f) { f.tint(0xFFFFFF); }},
        {"brightness 0.3", [](ColorFilter& f) { f.adjustBrightness(0.3); }},
        {"brightness −0.3", [](ColorFilter& f) { f.adjustBrightness(-0.3); }},
        {"contrast 1", [](ColorFilter& f) { f.adjustContrast(1); }},
        {"contrast −0.7", [](ColorFilter& f) { f.adjustContrast(-0.7); }},
        {"saturation −1", [](ColorFilter& f) { f.adjustSaturation(-1); }},
    };
    for (int i = 0; i < 8; ++i) {
        // Four cards to a row: card 5 lands in column 1, row 1, at 172, 150.
        const auto sprite = card(ROWS[i].title, 20 + i % 4 * 152, 20 + i / 4 * 130);
        const auto filter = make<ColorFilter>();
        ROWS[i].apply(*filter);
        sprite->setFilter(filter);
        page.addChild(sprite);
    }

    page.addChild(caption("Displacement: 0, 10, 38, and one that never rests", 20, 300));
    const TexturePtr map = bands();
    constexpr double STRENGTHS[] = {0, 10, 38, 20};
    for (int i = 0; i < 4; ++i) {
        const auto sprite = card("", 20 + i * 152, 340);
        const auto filter = make<DisplacementFilter>(map);
        filter->setStrengthX(STRENGTHS[i]);
        sprite->setFilter(filter);
        page.addChild(sprite);
        // The first three cards keep a fixed strength and need no tween.
        if (i < 3) continue;
        const auto tween = make<Tween>(filter, 2);
        // The value runs from 0 to 110 and the setter negates it, so the map offset goes from 0 to
        // −110. The setter holds a plain pointer, so the filter has to live as long as the tween
        // calls it.
        tween->animate([] { return 0.0; },
                       [filter = filter.get()](double y) {
                           filter->setMapOffset({0, -y});
                       },
                       110);
        tween->repeatCount = 0;
        juggler().add(tween);
    }

    page.addChild(caption("A render texture keeps what was drawn into it", 20, 470));
    const auto kept = make<RenderTexture>(600, 120, Layer::current()->contentScaleFactor());
    const auto gem = make<Image>(gemTexture(0xE04848));
    // With the pivot in the middle, the gem turns in place and the point given to draw is its
    // centre.
    gem->centerPivot();
    // One image is changed and drawn again; earlier prints stay because they are already in the
    // texture. The first is at x 40 with alpha 1/12, the last at x 546 with alpha 1.
    for (int i = 0; i < 12; ++i) {
        gem->setRotation(i * 0.2);
        gem->setAlpha((i + 1) / 12.0);
        kept->draw(*gem, {40 + i * 46.0, 60});
    }
    const auto shown = make<Image>(kept);
    shown->setPosition(20, 500);
    page.addChild(shown);
}

}

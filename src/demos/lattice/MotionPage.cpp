/*
 * Puts three kinds of motion on one page: dots tweened with named easings, a movie clip of gems,
 * and a ribbon that follows a flying gem. The tweens and the clip are handed to the juggler, while
 * the gem is moved by its own frame listener and the ribbon is told to follow it.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/MovieClip.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/RibbonTrail.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Tween.h"

#include <cmath>

namespace demos {

using namespace lattice;

void showMotion(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    double y = 20;
    for (const char* easing : {"linear", "easeIn", "easeOut", "easeInBack", "easeOutBack", "easeOutBounce",
                               "easeOutElastic", "easeInOutElastic"}) {
        page.addChild(caption(easing, 20, y, 180));
        const auto dot = make<Quad>(20, 20, 0x30C9FF);
        dot->setPosition(230, y);
        page.addChild(dot);
        const auto tween = make<Tween>(dot, 1.5, easing);
        tween->animate(X, 560);
        tween->repeatCount = 0;
        // The dot runs from 230 to 560 and back instead of jumping to the start.
        tween->reverse = true;
        tween->repeatDelay = 0.3;
        juggler().add(tween);
        y += 36;
    }

    page.addChild(caption("A movie clip of gems, and a ribbon behind a flying one", 20, y));
    std::vector<TexturePtr> frames;
    for (const Color color : {0xE04848, 0xF5C542, 0x3BE08A, 0x30C9FF, 0xC03BE0})
        frames.push_back(gemTexture(color));
    const auto clip = make<MovieClip>(frames, 4);
    clip->setPosition(20, y + 30);
    page.addChild(clip);
    juggler().add(clip);

    const auto glow = make<Shape>();
    // Each bar is 1.6 lower and 3.2 shorter than the one before, so all stay centred on 16. The
    // edge is covered once and the middle ten times, which fades the ribbon softly towards its
    // sides.
    for (int i = 0; i < 10; ++i) {
        glow->setFill(0x60D8FF, 0.12);
        glow->drawRectangle({0, i * 1.6, 64, 32 - i * 3.2});
    }
    const auto light = make<RenderTexture>(64, 32);
    light->draw(*glow);
    const auto trail = make<RibbonTrail>(light);
    const auto flyer = make<Image>(gemTexture(0x30C9FF));
    flyer->centerPivot();
    flyer->setScale(0.6);
    // Added before the flyer, so that the gem is drawn over its ribbon.
    page.addChild(trail);
    page.addChild(flyer);
    // The middle of the flight path, where both sines are zero.
    trail->reset({380, y + 130});
    trail->follow(flyer);
    trail->start();
    // Time adds up inside the mutable lambda. The vertical sine is twice as fast as the horizontal
    // one, which gives a figure eight 400 wide and 140 high. The plain pointer keeps the gem from
    // owning itself through its own listener.
    flyer->addEventListener(
        "enterFrame", flyer.get(), [flyer = flyer.get(), y, time = 0.0](Event& event) mutable {
            time += event.data.number();
            flyer->setPosition(380 + 200 * std::sin(time * 2), y + 130 + 70 * std::sin(time * 4));
        });
}

}

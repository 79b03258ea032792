/*
 * Animates blasts on the board: gems within a square are drawn towards its centre, shake and fly
 * outwards while they fade, and the centre gem swells between two lights. start explodes each
 * affected gem that is marked as a centre. The tweens run on their own, and the effect finishes
 * after a fixed time, so their durations have to fit within EFFECT_SECONDS.
 */
#include "game/battle/effects/AnimEffectDestroyArea.h"

#include "platform/core/Chance.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

#include <numbers>

using lattice::ALPHA, lattice::ROTATION, lattice::SCALE, lattice::X, lattice::Y;
using tween::to;

namespace {

constexpr double EFFECT_SECONDS = 2, DEGREE = std::numbers::pi / 180;

/// Of a square around that many gems to each side.
double sizeOf(int radius, int gemSize) {
    // With gems of 60 and radius 1 this is 60 * 3 + 15 = 195.
    return gemSize * (radius * 2 + 1) + 15;
}

}

void AnimEffectDestroyArea::start() {
    const auto centers = filtered(effectResponse->gemsAffected, &KXGEGemEffectApplied::isCenter);
    if (centers.empty()) return finish();
    // A centre whose cell holds no gem is passed over, but the effect still takes its full time.
    for (const auto& center : centers)
        if (const auto gem = kxEngine->gemAt(center.pos)) explode(gem, center.area);
    lattice::juggler().delayCall(this, EFFECT_SECONDS, [this] { finish(); });
}

void AnimEffectDestroyArea::explode(const KXGEGemPtr& center, int radius) {
    kxEngine->grid().forEach([&](Cell cell) {
        const auto gem = kxEngine->gemAt(cell);
        const Cell away = cell - center->pos();
        // Both axes are tested on their own, so diagonal cells count: radius 1 reaches up to eight
        // gems.
        if (gem && gem != center && std::abs(away.x) <= radius && std::abs(away.y) <= radius)
            pull(gem, center);
    });
    center->parent()->addChild(center); // over all others

    const auto impact = addLight(center, SQUARE_IMPACT), circles = addLight(center, CIRCLE_IMPACT);
    // The width is read while the scale is still 1, so that dividing by it turns pixels into
    // scales. A texture 390 wide needs 195 / 390 = 0.5 to cover the square above.
    const double size = impact->width(), one = kxEngine->gemSize() / size;
    const double square = sizeOf(radius, kxEngine->gemSize()) / size;
    const double large = sizeOf(radius + 1, kxEngine->gemSize()) / size;
    impact->setScale(large);
    circles->setScale(0);

    const auto blast = make<tween::Timeline>();
    blast->add(to(impact, 0.25, {{ALPHA, 0.4}, {SCALE, one}}, {.ease = "linear"}));
    blast->add({to(center, 0.5, {{SCALE, 1.75}}, {.ease = "linear"}),
                to(impact, 0.4, {{SCALE, square}}, {.ease = "quadIn"})});
    // An even number of alternating runs brings the gem back to the angle it began with.
    blast->add(to(center, 0.1, {{ROTATION, 25 * DEGREE}}, {.ease = "linear", .runs = 4, .alternate = true}));
    blast->add(to(impact, 0.2, {{SCALE, 0}}, {.ease = "quadIn"}), "-=0.1");
    blast->add(to(center, 0.2, {{SCALE, 1}}, {.ease = "quadIn"}), "-=0.1");
    blast->add({to(impact, 0.4, {{SCALE, large}, {ALPHA, 0}}, {.ease = "quadIn"}),
                to(circles, 0.6, {{SCALE, 1.5}}, {.ease = "quadOut"}),
                to(circles, 0.25, {{ALPHA, 0.7}}, {.ease = "quadOut"}),
                to(circles, 0.35, {{ALPHA, 0}}, {.delay = 0.1, .ease = "quadOut"})},
               "-=0.15");
    blast->onComplete = [impact, circles] {
        impact->dispose();
        circles->dispose();
    };
}

/// It lies behind the gems.
lattice::DisplayObjectPtr AnimEffectDestroyArea::addLight(const KXGEGemPtr& gem, const char* texture) {
    const auto light = make<lattice::Image>(assetManager->getTexture(texture));
    light->centerPivot();
    light->setPosition(gem->x(), gem->y());
    light->setBlendMode(lattice::BlendMode::ADD);
    light->setAlpha(0);
    gem->parent()->addChildAt(light, 0);
    return light;
}

void AnimEffectDestroyArea::pull(const KXGEGemPtr& gem, const KXGEGemPtr& center) {
    // The start is kept because the last flight is also reckoned from it, when the gem has long
    // moved. With the gem at 100 and the centre at 180 it is drawn to 120, then flies to 60.
    const double x = gem->x(), y = gem->y(), dx = center->x() - x, dy = center->y() - y;
    to(gem, 0.5, {{X, x + dx / 4}, {Y, y + dy / 4}, {SCALE, 0.6}});
    // One random number gives both direction and delay: below 0.5 the gem turns by 20 degrees
    // after 0.75 to 0.85 s, otherwise by -20 after 0.85 to 0.95 s.
    const double chance = randomReal();
    to(gem, 0.15, {{ROTATION, (chance < 0.5 ? 20 : -20) * DEGREE}},
       {.delay = 0.75 + chance / 5, .ease = "linear", .runs = 4, .alternate = true});
    to(gem, 0.25, {{X, x - dx / 2}, {Y, y - dy / 2}, {SCALE, 1}, {ALPHA, 0}}, {.delay = 1.5});
}

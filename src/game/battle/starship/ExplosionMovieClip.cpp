/*
 * Creates a piece with a look, first picture, angle and size drawn by chance, and sends it off at
 * once along a curve to the left or right. The flight belongs to the clip inside, while its end
 * disposes of the whole sprite.
 */
#include "game/battle/starship/ExplosionMovieClip.h"

#include "platform/core/Chance.h"
#include "platform/lattice/Flight.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"
#include "platform/tween/Tweening.h"

#include <cmath>
#include <numbers>

namespace {

constexpr double PICTURES_PER_SECOND = 25;
constexpr double DISTANCE_X = 400, MOST_DISTANCE_Y = 320, CURVINESS = 1.5;
constexpr double SECONDS = 0.2, SECONDS_PER_PIXEL = 0.002;

bool chooses() {
    return randomReal() < 0.5;
}

}

void ExplosionMovieClip::init() {
    Sprite::init();
    const char* variant = _own        ? "explosion_fragment_c_"
                          : chooses() ? "explosion_fragment_a_"
                                      : "explosion_fragment_b_";
    const auto frames = _assetManager->getTextures(variant);
    // Without a picture there is no first frame to draw: the upper bound below would be -1.
    if (frames.empty()) return;
    const auto clip = make<lattice::MovieClip>(frames, PICTURES_PER_SECOND);
    clip->centerPivot();
    clip->setCurrentFrame(std::size_t(randomInteger(0, int(frames.size()) - 1)));
    clip->setRotation(randomReal(0, 2 * std::numbers::pi));
    clip->setScale(_isHero ? randomReal(0.2, 0.8) : randomReal(0.1, 0.4));
    addChild(clip);
    lattice::juggler().add(clip);

    // The goal is relative to where this sprite stands: 400 to either side, and up to 320 above or
    // below.
    const Point goal{chooses() ? DISTANCE_X : -DISTANCE_X, randomReal(-MOST_DISTANCE_Y, MOST_DISTANCE_Y)};
    const double scale = _isHero ? randomReal(1, 1.5) : randomReal(0.5, 1);
    // Longer ways take longer: a level flight lasts 0.2 + 0.002 * 400 = 1 second, one that ends
    // 320 higher or lower 1.64 seconds.
    tween::to(clip, SECONDS + SECONDS_PER_PIXEL * (DISTANCE_X + std::abs(goal.y)),
              {lattice::through({{goal.x / 3, goal.y / 2}, goal}, CURVINESS, _own), {lattice::SCALE, scale}},
              {.ease = "sineOut", .onComplete = guard(this, [this] { dispose(); })});
}

/*
 * Builds the moving space behind one ship from three layers, back to front: the sky, small rocks,
 * and large rocks from a particle effect. The sky and the small rocks are each drawn once into a
 * texture that is larger than the visible part by one round of the drift. After that only the
 * position of the finished picture changes, repeated without end.
 */
#include "game/battle/starship/SpaceBackground.h"

#include "game/battle/starship/BandedImage.h"
#include "game/battle/starship/ImageLoop.h"
#include "game/battle/starship/StarshipParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Tween.h"

#include <numbers>

namespace {

constexpr double ANGLE = -26 * std::numbers::pi / 180;
constexpr double HERO_LEFT = 280; // of the layers, where the stage begins
constexpr double STARS_SPEED = 0.2, ROCKS_SPEED = 0.5;
constexpr double ROCKS_CELL = 32; // most of their picture is empty

}

void SpaceBackground::init() {
    Sprite::init();
    setTouchable(false);
    addDrift("background_game", STARS_SPEED, true);
    addDrift("background_asteroides_small", ROCKS_SPEED, false);

    const auto asteroids = make<ParticleFX>(_scene->assets, AsteroidsLayerParticleData());
    const auto rocks = make<lattice::Sprite>();
    if (_isHero) {
        asteroids->setPosition(SpaceScene::SPACE_WIDTH - HERO_LEFT, -_scene->roomAbove());
    } else {
        // Turned half round, the same particles fly the opposite way for the rival.
        asteroids->setScale(-1);
        asteroids->setY(500 - _scene->roomAbove());
        // The particles aren't cut into bands like the drifting pictures, so a mask keeps them out
        // of the player's half.
        rocks->setMask(_scene->rivalHalf());
    }
    rocks->addChild(asteroids);
    addChild(rocks);
    asteroids->start();
}

/// Slanted pictures take the software renderer three times as long. So all that passes by in one round is
/// drawn upright, once, and moves slantwise.
void SpaceBackground::addDrift(const std::string& name, double speed, bool isDoubled) {
    const auto loop = make<ImageLoop>(_scene->assets->getTexture(name), speed, _isHero, isDoubled);
    if (loop->way() == 0) return; // without a picture
    // A way of 100 becomes about 90 to the right and 44 up; a negative one points to the lower
    // left.
    const Point way{loop->way() * std::cos(ANGLE), loop->way() * std::sin(ANGLE)};
    const Rectangle seen{_isHero ? HERO_LEFT : 0, 0, SpaceScene::SPACE_WIDTH,
                         SpaceScene::SPACE_HEIGHT + _scene->roomAbove()};
    // The upper left corner of what comes into sight during a round. For a way of (90, -44) the
    // texture begins 90 further left and is 90 wider and 44 taller, so the view stays covered from
    // start to end.
    const Point from{seen.x - std::max(way.x, 0.0), seen.y - std::max(way.y, 0.0)};

    const auto round =
        make<lattice::RenderTexture>(seen.width + std::abs(way.x), seen.height + std::abs(way.y));
    loop->setRotation(ANGLE);
    // The texture keeps this function for restoring itself. A shared pointer to it in here would
    // keep it alive for ever, while the loop has to be held.
    const auto draw = [from, loop, round = round.get()] { round->draw(*loop, {-from.x, -from.y}); };
    draw();
    round->setRestore(draw);

    const auto picture = make<BandedImage>(round, _scene->bandsOfHalf(_isHero));
    picture->setPosition(from.x - seen.x, from.y - _scene->roomAbove());
    if (isDoubled)
        picture->setBlendMode(lattice::BlendMode::NONE); // the sky has no holes
    else
        picture->setFilledParts(round->filledParts(ROCKS_CELL));
    addChild(picture);
    const auto drift = make<lattice::Tween>(picture, loop->seconds());
    // Zero repeats without end. A round is as long as the loop's way, so the jump back to the
    // start meets the same picture.
    drift->repeatCount = 0;
    drift->animate(lattice::X, picture->x() + way.x);
    drift->animate(lattice::Y, picture->y() + way.y);
    lattice::juggler().add(drift);
}

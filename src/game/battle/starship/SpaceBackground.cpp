#include "game/battle/starship/SpaceBackground.h"

#include "game/battle/starship/ImageLoop.h"
#include "game/battle/starship/SpaceScene.h"
#include "game/battle/starship/StarshipParticles.h"
#include "game/gui/effects/ParticleFX.h"

#include <numbers>

namespace {

constexpr double WIDTH = 1200, ANGLE = -26 * std::numbers::pi / 180;
constexpr double STARS_SPEED = 0.2, ROCKS_SPEED = 0.5;

}

void SpaceBackground::init() {
    Sprite::init();
    setTouchable(false);
    const auto layers = make<lattice::Sprite>();
    layers->setClipRect(Rectangle{0, 0, WIDTH, SpaceScene::SPACE_HEIGHT + _roomAbove});
    layers->setPosition(_isHero ? -280 : 0, -_roomAbove);
    addChild(layers);

    const auto stars =
        make<ImageLoop>(_assetManager->getTexture("background_game"), STARS_SPEED, _isHero, true);
    const auto rocks =
        make<ImageLoop>(_assetManager->getTexture("background_asteroides_small"), ROCKS_SPEED, _isHero);
    for (const auto& loop : {stars, rocks}) {
        const auto slanted = make<lattice::Sprite>();
        slanted->setRotation(ANGLE);
        slanted->addChild(loop);
        layers->addChild(slanted);
    }

    const auto asteroids = make<ParticleFX>(_assetManager, AsteroidsLayerParticleData());
    if (_isHero) {
        asteroids->setX(SpaceScene::SPACE_WIDTH);
    } else {
        asteroids->setScale(-1);
        asteroids->setY(500);
    }
    layers->addChild(asteroids);
    asteroids->start();
}

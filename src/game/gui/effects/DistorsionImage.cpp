/*
 * Distorts a picture through a displacement filter that reads an oversized noise texture. rest()
 * and tear() schedule each other by delayed calls and flip _isTorn, while update() reads that flag
 * on every frame to set the filter's strength and the place of the noise. init() builds the map
 * and the filter before update() can use them.
 */
#include "game/gui/effects/DistorsionImage.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/TiledImage.h"

void DistorsionImage::init() {
    Image::init();
    // Without a texture nothing is scheduled and _map stays null, hence the test in onDispose().
    if (!texture()) return;
    _map = createMap(texture()->width(), texture()->height());
    _displacement = make<lattice::DisplacementFilter>(_map);
    setFilter(_displacement);
    addEventListener("enterFrame", this, &DistorsionImage::update);
    rest();
}

std::shared_ptr<lattice::RenderTexture> DistorsionImage::createMap(double width, double height) {
    // A picture of 100 by 100 gets a map of 110 by 350.
    const auto map = make<lattice::RenderTexture>(1.1 * width, 3.5 * height);
    lattice::TiledImage noise(VXAssetsManager::getTextureFromGui(VXAssetsManager::DISTORSION_IMAGE_NAME));
    noise.setSize(map->width(), map->height());
    map->draw(noise);
    return map;
}

void DistorsionImage::rest() {
    _isTorn = false;
    lattice::juggler().delayCall(this, randomReal(2, 4), [this] { tear(); });
}

void DistorsionImage::tear() {
    _isTorn = true;
    lattice::juggler().delayCall(this, randomReal(0.1, 0.4), [this] { rest(); });
}

void DistorsionImage::update() {
    const bool isMoving = _isTorn || hasStaticInterferences;
    _displacement->setStrengthX(_isTorn ? randomReal(8, 38) : isMoving ? randomReal(0.3, 0.8) : 0);
    _displacement->setStrengthY(isMoving ? 1 : 0);
    // Sideways the map is centred, at -5 for widths 110 and 100. Its height jumps between 0 and
    // -250, where 350 still reach the lower edge of the picture.
    _displacement->setMapOffset({-(_map->width() - texture()->width()) / 2,
                                 isMoving ? -randomReal(0, _map->height() - texture()->height()) : 0});
}

void DistorsionImage::onDispose() {
    Image::onDispose();
    if (_map) _map->dispose();
}

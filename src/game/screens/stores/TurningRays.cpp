/*
 * Draws two wheels, turning in opposite directions, into a texture of its own and shows that
 * texture as an image. The tweens turn the wheels, and update redraws the picture at each frame.
 */
#include "game/screens/stores/TurningRays.h"

#include "platform/lattice/Graphics.h"
#include "platform/tween/Tweening.h"

#include <numbers>

namespace {

constexpr double SHARPNESS = 0.5; // pixels of the picture for each of the stage's
constexpr double TURN_SECONDS = 30, LARGE = 4, SMALL = 2;

}

// The base class is built first, with the new render texture; only then can _picture fetch it back
// through texture().
TurningRays::TurningRays(lattice::TexturePtr wheel, double width, double height)
    : Image(make<lattice::RenderTexture>(width, height, SHARPNESS)), _wheel(std::move(wheel)),
      _picture(std::static_pointer_cast<lattice::RenderTexture>(texture())) {}

void TurningRays::init() {
    Image::init();
    setTouchable(false);
    addWheel(LARGE, 1);
    addWheel(SMALL, -1);
    addEventListener("enterFrame", this, &TurningRays::update);
}

void TurningRays::addWheel(double scale, int direction) {
    const auto wheel = make<lattice::Image>(_wheel);
    wheel->centerPivot();
    wheel->setPosition(_picture->width() / 2, _picture->height() / 2);
    wheel->setScale(scale);
    // _wheels is never added to the stage. It is only drawn into the picture.
    _wheels->addChild(wheel);
    tween::to(wheel, TURN_SECONDS, {{lattice::ROTATION, direction * 2 * std::numbers::pi}},
              {.ease = "linear", .runs = 0});
}

void TurningRays::update() {
    // Spares the drawing while nobody would see it.
    if (!lattice::Graphics::isWatched()) return;
    _picture->clear();
    _picture->draw(*_wheels);
}

void TurningRays::onDispose() {
    Image::onDispose();
    // Not a child of this image, so it has to be disposed of here.
    _wheels->dispose();
    _picture->dispose();
}

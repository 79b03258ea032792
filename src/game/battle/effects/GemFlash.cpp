/*
 * Covers a gem with two copies of its light, an additive halo and a plain front. Both swell for
 * 0.4 seconds, then onBright is called and they fade while the gem appears; onComplete follows
 * when the halo is gone, 0.9 seconds later.
 */
#include "game/battle/effects/GemFlash.h"

#include "animations/shortcuts.h"

void GemFlash::init() {
    Sprite::init();
    setTouchable(false);
    const std::string& label = _gem.lock()->type();
    // Not every gem needs a glow picture: without one its normal picture is used.
    const auto glow = _assets->getTexture(label + "_glow");
    const auto texture = glow ? glow : _assets->getTexture(label);
    const auto halo = addLight(texture, 0.2), front = addLight(texture, 0);
    halo->setBlendMode(lattice::BlendMode::ADD);

    scaleFadeAnimation(halo, 0.4, 1.3, 0.6, {.transition = "easeOut"});
    scaleFadeAnimation(front, 0.4, 1.3, 1, {.transition = "easeOut", .onComplete = guard(this, [=, this] {
                                                                         fadeAway(halo, front);
                                                                     })});
}

// The image is centred inside a sprite of its own, so scaling the sprite makes the light grow
// evenly from the middle.
lattice::SpritePtr GemFlash::addLight(const lattice::TexturePtr& texture, double alpha) {
    const auto light = make<lattice::Sprite>();
    const auto image = make<lattice::Image>(texture);
    image->centerPivot();
    light->addChild(image);
    light->setAlpha(alpha);
    addChild(light);
    return light;
}

void GemFlash::fadeAway(const lattice::SpritePtr& halo, const lattice::SpritePtr& front) {
    // The front is fully opaque at this moment, so a change of the gem is hidden if it is made
    // before the fade begins.
    onBright();
    scaleFadeAnimation(front, 0.8, 1, 0, {.transition = "linear"});
    if (const auto gem = _gem.lock()) fadeAnimation(gem, 0.8, 1);
    scaleFadeAnimation(halo, 0.9, 1.75, 0,
                       {.transition = "linear", .onComplete = guard(this, [this] { onComplete(); })});
}

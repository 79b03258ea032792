/*
 * Makes one child emitter for each entry of the recipe and starts them together, at once or after
 * a delay. init() has to come before start(), which finds the emitters among the children.
 */
#include "game/gui/effects/ParticleFX.h"

#include "game/gui/effects/VXParticleSystem.h"
#include "platform/lattice/Juggler.h"

void ParticleFX::init() {
    Sprite::init();
    setTouchable(false);
    for (const ParticleVO& emitter : _recipe.data)
        addChild(make<VXParticleSystem>(_assetManager, emitter));
}

void ParticleFX::start() {
    if (delay > 0)
        lattice::juggler().delayCall(this, delay, [this] { startEmitters(); });
    else
        startEmitters();
    // This time includes the delay: with a delay of 1 and a timeToKill of 3 the emitters have 2
    // seconds.
    if (timeToKill > 0) lattice::juggler().delayCall(this, timeToKill, [this] { dispose(); });
}

void ParticleFX::startEmitters() {
    // The cast is unchecked, so children of another type must not be added.
    for (const auto& emitter : children())
        std::static_pointer_cast<VXParticleSystem>(emitter)->start();
}

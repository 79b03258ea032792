#pragma once

#include "game/gui/effects/ParticleFXData.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/ParticleSystem.h"

/// An emitter by its name. A description is read once and then shared by all emitters of the name.
class VXParticleSystem : public lattice::ParticleSystem {
public:
    VXParticleSystem(const std::shared_ptr<lattice::AssetManager>& assetManager,
                     const ParticleVO& particleVO);

    void start() { ParticleSystem::start(_duration); }
    static void disposeCache();

private:
    double _duration;
};

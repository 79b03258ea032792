/*
 * Each struct turns its constructor arguments into a recipe with a single emitter. Fields that are
 * not named keep the defaults of ParticleVO, so the colours come from the description. The structs
 * add no state to the base.
 */
#pragma once

#include "game/gui/effects/ParticleFXData.h"

// The effects that play over units. Durations are seconds of emission.

struct HeroTeleportParticleFXData : ParticleFXData {
    explicit HeroTeleportParticleFXData(double duration)
        : ParticleFXData{{{.name = "teleportation", .duration = duration}}} {}
};

struct HeroLevelUpExplosionParticleFXData : ParticleFXData {
    explicit HeroLevelUpExplosionParticleFXData(double duration)
        : ParticleFXData{{{.name = "explotion_levelup", .duration = duration}}} {}
};

struct HeroLevelUpChargeParticleFXData : ParticleFXData {
    explicit HeroLevelUpChargeParticleFXData(double duration)
        : ParticleFXData{{{.name = "charge_levelup", .duration = duration}}} {}
};

struct PowerfulParticleData : ParticleFXData {
    // Unlike the others here, it also places its emitter within the effect; theirs stays at 0, 0.
    PowerfulParticleData(double duration, double emiterX, double emiterY)
        : ParticleFXData{
              {{.name = "potencial", .duration = duration, .emiterX = emiterX, .emiterY = emiterY}}} {}
};

#pragma once

#include "game/gui/effects/ParticleFXData.h"

// The particle effects of battles of ships. Places are those of the space scene.

struct ImpactHightParticleData : ParticleFXData {
    ImpactHightParticleData(double x, double y)
        : ParticleFXData{
              {{.name = "common_hight_impact_chispas", .duration = 0.2, .emiterX = x, .emiterY = y},
               {.name = "common_hight_impact_smoke", .duration = 0.4, .emiterX = x, .emiterY = y}}} {}
};

struct ImpactLowParticleData : ParticleFXData {
    ImpactLowParticleData(double x, double y)
        : ParticleFXData{{{.name = "common_low_impact_chispa", .duration = 0.2, .emiterX = x, .emiterY = y},
                          {.name = "common_low_impact_smoke", .duration = 0.4, .emiterX = x, .emiterY = y}}} {
    }
};

/// The end of a ship.
struct ExplosionStarshipEnds : ParticleFXData {
    explicit ExplosionStarshipEnds(bool isHero) {
        const double x = isHero ? 185 : 495, y = isHero ? 325 : 155;
        const char* particles = isHero ? "fse_explotion_particles" : "fse_explotion_particles_rival";
        data = {{.name = "fse_fire", .duration = 0.3, .emiterX = x, .emiterY = y},
                {.name = "fse_light", .duration = 0.3, .emiterX = x, .emiterY = y},
                {.name = particles, .duration = 0.1, .emiterX = x, .emiterY = y},
                {.name = "fse_shine", .duration = 0.1, .emiterX = x, .emiterY = y}};
    }
};

/// A smaller blast, of light and fire.
struct UserExplosionFragmentsParticleData : ParticleFXData {
    explicit UserExplosionFragmentsParticleData(bool isHero) {
        const double x = isHero ? 185 : 455, y = isHero ? 325 : 165;
        data = {{.name = "light_user", .duration = 0.3, .emiterX = x, .emiterY = y},
                {.name = "fire_user", .duration = 0.3, .emiterX = x, .emiterY = y}};
    }
};

/// The ice that bursts when a ship is paralysed.
struct FrozenExplosion : ParticleFXData {
    FrozenExplosion()
        : ParticleFXData{{{.name = "frozen1", .duration = 0.01}, {.name = "frozen2", .duration = 0.01}}} {}
};

/// Rocks that drift by for ever.
struct AsteroidsLayerParticleData : ParticleFXData {
    AsteroidsLayerParticleData() : ParticleFXData{{{.name = "piedra2"}, {.name = "piedra1"}}} {}
};

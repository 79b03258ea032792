#pragma once

#include "game/gui/effects/ParticleFXData.h"

/// Rises behind everything as long as the screen is shown.
struct RewardsBackgroundExplosionFXData : ParticleFXData {
    RewardsBackgroundExplosionFXData() : ParticleFXData{{{.name = "rewards_particles"}}} {}
};

/// Bursts where a reward's picture appears.
struct RewardsItemExplosionFXData : ParticleFXData {
    explicit RewardsItemExplosionFXData(double duration)
        : ParticleFXData{{{.name = "explotion_rewards", .duration = duration}}} {}
};

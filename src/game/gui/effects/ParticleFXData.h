#pragma once

#include "platform/lattice/Types.h"

#include <limits>
#include <string>
#include <vector>

/// One emitter of an effect. Its texture and its description are both found under its name.
struct ParticleVO {
    /// Emits until the effect ends.
    static constexpr double ENDLESS = std::numeric_limits<double>::max();

    std::string name;
    double duration = ENDLESS; // seconds
    double emiterX = 0, emiterY = 0;
    bool modifiedColor = false; // the colours below replace those of the description
    lattice::Color startColor = 0, endColor = 0;
    double startAlpha = 1, endAlpha = 0;
    bool fromParticleDesigner = true; // drawn with an upward y axis
};

/// What an effect is made of; later emitters lie above earlier ones.
struct ParticleFXData {
    std::vector<ParticleVO> data;
};

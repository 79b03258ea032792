#pragma once

#include "game/gui/effects/ParticleFXData.h"

// The particles of the board's gems. Positions are those of the emitters within the effect.

/// A destroyed gem bursts in its colour.
struct GemParticleFXData : ParticleFXData {
    explicit GemParticleFXData(int emitterX = 0, int emitterY = 0, const std::string& idGem = "blue");
};

/// A match of four leaves a line gem, one of five a special gem.
struct ChangeGemFourMatchFXData : ParticleFXData {
    explicit ChangeGemFourMatchFXData(int emitterX = 0, int emitterY = 0);
};
struct ChangeGemFiveMatchFXData : ParticleFXData {
    explicit ChangeGemFiveMatchFXData(int emitterX = 0, int emitterY = 0);
};

// What such gems show as long as they are there.
struct SpecialGemParticleFXData : ParticleFXData {
    explicit SpecialGemParticleFXData(int emitterX = 0, int emitterY = 0);
};
struct ArrowsHorizontalFXData : ParticleFXData {
    explicit ArrowsHorizontalFXData(int emitterX = 0, int emitterY = 0, const std::string& idGem = "");
};
struct ArrowsVerticalFXData : ParticleFXData {
    explicit ArrowsVerticalFXData(int emitterX = 0, int emitterY = 0, const std::string& idGem = "");
};

// A cleared line. Lightning made of the textures with that prefix runs along it.
struct RowExplosionFXData : ParticleFXData {
    static constexpr auto STORM_ASSET_SUFFIX = "rayo_horizontal_";
    explicit RowExplosionFXData(int emitterX = 0, int emitterY = 0);
};
struct ColumnExplosionFXData : ParticleFXData {
    static constexpr auto STORM_ASSET_SUFFIX = "rayo_vertical_";
    explicit ColumnExplosionFXData(int emitterX = 0, int emitterY = 0);
};

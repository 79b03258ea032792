/*
 * Builds the emitter lists for gem effects. Each constructor fills the base's data with one or two
 * results of emitter(), which pass through tinted() where the effect takes the colour of a gem.
 * The structs hold nothing else, so they can be handed on as plain recipes.
 */
#include "game/gui/effects/GemParticles.h"

#include "platform/core/Dictionary.h"

namespace {

struct GemColors {
    lattice::Color start = 0xFFFFFF, end = 0xFFFFFF;
};

// Several ids share a pair: "orange" and "disparo_fuerte" look like "red", "special" and
// "disparo_debil" like "green", and "escudo" like "blue". A change to one of them has to be
// repeated in the others to keep them alike.
const core::Dictionary<GemColors> GEM_COLORS = {
    {"white", {0xFFFFFF, 0xFFFFFF}},
    {"yellow", {0xF7D300, 0xFFF59E}},
    {"red", {0xF92504, 0xFF7A6A}},
    {"orange", {0xF92504, 0xFF7A6A}},
    {"disparo_fuerte", {0xF92504, 0xFF7A6A}},
    {"green", {0x009004, 0x9AFB7D}},
    {"special", {0x009004, 0x9AFB7D}},
    {"disparo_debil", {0x009004, 0x9AFB7D}},
    {"blue", {0x0084F6, 0x8AD7FF}},
    {"escudo", {0x0084F6, 0x8AD7FF}},
    {"purple", {0xB438F7, 0xD88AFF}},
};

// The casts are needed because braces refuse to narrow an int to a double. modifiedColor stays
// false, so the colours of the description apply.
ParticleVO emitter(const char* name, double duration, int x, int y) {
    return {.name = name, .duration = duration, .emiterX = double(x), .emiterY = double(y)};
}

// Works on its own copy of the emitter. The colours and alphas have an effect only because
// modifiedColor is set with them.
ParticleVO tinted(ParticleVO emitter, const std::string& idGem, double startAlpha, double endAlpha) {
    const GemColors& colors = GEM_COLORS[idGem];
    emitter.modifiedColor = true;
    emitter.startColor = colors.start;
    emitter.endColor = colors.end;
    emitter.startAlpha = startAlpha;
    emitter.endAlpha = endAlpha;
    return emitter;
}

}

// Both emitters get the same tint, but the first goes from alpha 0.28 to 0.7 while the second
// stays opaque.
GemParticleFXData::GemParticleFXData(int x, int y, const std::string& idGem)
    : ParticleFXData{{tinted(emitter("explosion", 0.1, x, y), idGem, 0.28, 0.7),
                      tinted(emitter("cristal", 0.01, x, y), idGem, 1, 1)}} {}

ChangeGemFourMatchFXData::ChangeGemFourMatchFXData(int x, int y)
    : ParticleFXData{{emitter("cambio_exp_match4", 0.3, x, y), emitter("cambio_efect_match4", 0.2, x, y)}} {}

ChangeGemFiveMatchFXData::ChangeGemFiveMatchFXData(int x, int y)
    : ParticleFXData{{emitter("cambio_exp_match5", 0.03, x, y), emitter("cambio_circle_match5", 0.4, x, y)}} {
}

SpecialGemParticleFXData::SpecialGemParticleFXData(int x, int y)
    : ParticleFXData{{emitter("effect_gem_special", ParticleVO::ENDLESS, x, y)}} {}

// Alpha rises from 0 to 1, so these particles appear gradually, the reverse of the defaults in
// ParticleVO.
ArrowsHorizontalFXData::ArrowsHorizontalFXData(int x, int y, const std::string& idGem)
    : ParticleFXData{{tinted(emitter("linea_horizontal", ParticleVO::ENDLESS, x, y), idGem, 0, 1)}} {}

ArrowsVerticalFXData::ArrowsVerticalFXData(int x, int y, const std::string& idGem)
    : ParticleFXData{{tinted(emitter("linea_vertical", ParticleVO::ENDLESS, x, y), idGem, 0, 1)}} {}

RowExplosionFXData::RowExplosionFXData(int x, int y)
    : ParticleFXData{{emitter("explosion_fila", 0.2, x, y)}} {}

ColumnExplosionFXData::ColumnExplosionFXData(int x, int y)
    : ParticleFXData{{emitter("explosion_columna", 0.2, x, y)}} {}

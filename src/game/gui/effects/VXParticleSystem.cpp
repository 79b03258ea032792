/*
 * Sets up a particle emitter from its name. configOf() gives the base class a configuration,
 * parsed or copied from the cache, and the constructor then applies the colours and the position
 * of the ParticleVO. The cache serves all asset managers until disposeCache() empties it.
 */
#include "game/gui/effects/VXParticleSystem.h"

#include "game/catalogue/VXAssetsManager.h"

namespace {

Dictionary<lattice::ParticleConfigPtr> cachedConfigs;

lattice::ParticleConfigPtr configOf(const std::string& name,
                                    const std::shared_ptr<lattice::AssetManager>& assets) {
    // Looked up on every call, so that a cached description is used with the texture of the assets
    // passed now.
    const auto texture = VXAssetsManager::getFallbackTexture(assets, name);
    if (!texture) return nullptr;
    if (const auto& cached = cachedConfigs[name]) {
        // The texture goes into a copy, because the cached entry is also the configuration that
        // the first emitter of the name received.
        auto config = cached->clone();
        config->texture = texture;
        return config;
    }
    const auto description = VXAssetsManager::getFallbackXml(assets, name);
    // A failure is not cached, so a later call tries again.
    if (!description) return nullptr;
    auto config = lattice::ParticleConfig::parse(*description, texture);
    cachedConfigs.set(name, config);
    return config;
}

}

VXParticleSystem::VXParticleSystem(const std::shared_ptr<lattice::AssetManager>& assetManager,
                                   const ParticleVO& particleVO)
    : ParticleSystem(configOf(particleVO.name, assetManager)), _duration(particleVO.duration) {
    setName(particleVO.name);
    if (particleVO.modifiedColor) {
        setStartColor(particleVO.startColor, particleVO.startAlpha);
        setEndColor(particleVO.endColor, particleVO.endAlpha);
    }
    if (particleVO.fromParticleDesigner) {
        // The flip turns the upward y axis over. It would also mirror an emitter coordinate, 20
        // becoming -20, so the whole system is moved instead.
        setScaleY(-1);
        setPosition(particleVO.emiterX, particleVO.emiterY);
    } else {
        setEmitterX(particleVO.emiterX);
        setEmitterY(particleVO.emiterY);
    }
}

void VXParticleSystem::disposeCache() {
    cachedConfigs.clear();
}

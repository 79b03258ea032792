#pragma once

#include "game/gui/effects/ParticleFXData.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// An effect of one or more emitters. It takes no touches.
class ParticleFX : public lattice::Sprite {
public:
    ParticleFX(std::shared_ptr<lattice::AssetManager> assetManager, ParticleFXData recipe)
        : _assetManager(std::move(assetManager)), _recipe(std::move(recipe)) {}

    double delay = 0;      // seconds before the emitters start
    double timeToKill = 0; // seconds after start() at which the effect ends itself; 0: never

    void start();

protected:
    void init() override;

private:
    void startEmitters();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    ParticleFXData _recipe;
};

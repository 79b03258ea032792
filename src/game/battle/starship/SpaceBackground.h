#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// Stars, small rocks and large ones, which drift by at different speeds: past the player to the lower left,
/// past the rival to the upper right.
class SpaceBackground : public lattice::Sprite {
public:
    /// It reaches up beyond its origin by so much.
    SpaceBackground(std::shared_ptr<lattice::AssetManager> assetManager, bool isHero, double roomAbove)
        : _assetManager(std::move(assetManager)), _isHero(isHero), _roomAbove(roomAbove) {}

protected:
    void init() override;

private:
    void addDrift(const std::string& name, double speed, bool isDoubled);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    bool _isHero;
    double _roomAbove;
    lattice::SpritePtr _layers = make<lattice::Sprite>();
};

#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// A piece of a ship that tumbles away from where it is put, and is gone at the end of its flight. Those of
/// the rival are smaller. With "own" they all share one look and turn to where they fly.
class ExplosionMovieClip : public lattice::Sprite {
public:
    ExplosionMovieClip(std::shared_ptr<lattice::AssetManager> assetManager, bool isHero, bool own = false)
        : _assetManager(std::move(assetManager)), _isHero(isHero), _own(own) {}

protected:
    void init() override;

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
    bool _isHero, _own;
};

#pragma once

#include "kxengine/KXGem.h"

/// A gem's own light swells over its place and gives way to the gem, which fades in.
class GemFlash : public lattice::Sprite {
public:
    GemFlash(const KXGemPtr& gem, AssetManagerPtr assets) : _gem(gem), _assets(std::move(assets)) {}

    Callback<> onBright; // the gem can change now: only the light is seen
    Callback<> onComplete;

protected:
    void init() override;

private:
    lattice::SpritePtr addLight(const lattice::TexturePtr& texture, double alpha);
    void fadeAway(const lattice::SpritePtr& halo, const lattice::SpritePtr& front);

    std::weak_ptr<KXGem> _gem; // may hold the flash itself
    AssetManagerPtr _assets;
};

#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// A gem of the picture below.
struct ShownGem {
    enum Effect { NONE, LINE, SPECIAL };

    const char* id;
    int column;
    int row = 0;
    Effect effect = NONE;
};

/// Shows a move that is worth learning: the first two gems keep changing places.
class GemSwap : public lattice::Sprite {
public:
    GemSwap(std::shared_ptr<lattice::AssetManager> assetManager, std::vector<ShownGem> gems)
        : _assetManager(std::move(assetManager)), _gems(std::move(gems)) {}

    /// Effects reach beyond the gems and take no room.
    Rectangle contentBounds() override;

protected:
    void init() override;

private:
    lattice::SpritePtr addGem(const ShownGem& gem);
    void startSwapping(const lattice::SpritePtr& first, const lattice::SpritePtr& second);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::vector<ShownGem> _gems;
};

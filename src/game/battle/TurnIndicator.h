#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// Tells whose turn it is, and lies over the board while it is the rival's. Each kind of battle moves its
/// parts in its own way.
class TurnIndicator : public lattice::Sprite {
public:
    explicit TurnIndicator(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// The player may go on at once.
    virtual void showUserTurn(Callback<> onComplete) = 0;
    virtual void showRivalTurn(Callback<> onComplete) = 0;
    virtual void hideUserTurn(Callback<> onComplete) = 0;
    virtual void hideRivalTurn(Callback<> onComplete) = 0;

protected:
    void init() override;

    // At first they can't be seen
    lattice::SpritePtr _userTitle, _rivalTitle;
    lattice::ImagePtr _cover;

private:
    lattice::SpritePtr addTitle(const char* plate, const char* text, const lattice::Glow& glow);

    std::shared_ptr<lattice::AssetManager> _assetManager;
};

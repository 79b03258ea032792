#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// Tells whose turn it is, and lies over the board while it is the rival's.
class CharacterTurnIndicator : public lattice::Sprite {
public:
    static constexpr double TURN_INDICATOR_HEIGHT = 601;

    explicit CharacterTurnIndicator(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// The player may go on at once.
    void showUserTurn(Callback<> onComplete);
    void showRivalTurn(Callback<> onComplete);
    void hideUserTurn(Callback<> onComplete);
    void hideRivalTurn(Callback<> onComplete);

protected:
    void init() override;

private:
    lattice::SpritePtr addTitle(const char* plate, const char* text, const lattice::Glow& glow);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    lattice::SpritePtr _userTitle, _rivalTitle;
    lattice::ImagePtr _cover;
};

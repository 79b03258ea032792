#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// Two arrows that come in from the edges every few turns, until the player has found the energy panels.
class EnergyPanelIndicators : public lattice::Sprite {
public:
    /// In the middle of the room above the board, which is so high.
    EnergyPanelIndicators(std::shared_ptr<lattice::AssetManager> assetManager, int gameType, double room)
        : _assetManager(std::move(assetManager)), _gameType(gameType), _room(room) {}

    bool usedPanelsLockIndicators = false; // the player has used them in this battle

    void addUserTurn();

protected:
    void init() override;

private:
    lattice::ImagePtr addArrow(const std::string& side);
    void showIndicators();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    int _gameType;
    double _room;
    lattice::ImagePtr _left, _right;
    int _plays = 0, _turns = 0;
};

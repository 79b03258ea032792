#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// The banner that ends a battle, with its jingle. It stays; the callback comes when it has been read.
class FinishGameMessage : public lattice::Sprite {
public:
    FinishGameMessage(std::shared_ptr<lattice::AssetManager> assetManager, bool win, Callback<> onComplete)
        : _assetManager(std::move(assetManager)), _win(win), _onComplete(std::move(onComplete)) {}

protected:
    void init() override;

private:
    void playJingle() const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    bool _win;
    Callback<> _onComplete;
};

#pragma once

#include "game/battle/starship/StarshipGameView.h"
#include "platform/runtime/Stage.h"

/// Keys with which developers see each animation of the battle by itself, with --debug alone.
class StarshipTests : public lattice::Sprite {
public:
    /// The view that holds it.
    explicit StarshipTests(StarshipGameView& gameView) : _gameView(gameView) {}

protected:
    void init() override;

private:
    void onKeyDown(runtime::KeyEvent& key);

    StarshipGameView& _gameView;
};

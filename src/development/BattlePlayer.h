#pragma once

#include "game/battle/GameController.h"

namespace development {

/// Plays the player's side of a battle on the screen, through what the player would touch: launches charged
/// powers, picks their targets and swaps gems. It lives as long as the battle.
class BattlePlayer : public Object {
public:
    /// The level is that of the computer player, 0 to 4.
    BattlePlayer(std::shared_ptr<BaseScreenView> view, int level) : _view(std::move(view)), _level(level) {}

protected:
    void init() override;

private:
    void act();
    bool launchPower();
    void pickGem();
    void pickHero();
    void swap();

    KXGEEngine& board() const { return *dynamic_cast<IGameView&>(*_view).kxEngine(); }
    GameModel& model() const { return static_cast<GameModel&>(*_view->model); }

    std::shared_ptr<BaseScreenView> _view;
    int _level;
};

}

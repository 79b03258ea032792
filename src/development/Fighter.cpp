/*
 * Gives a new battle on the screen its BattlePlayer, which then plays by itself; the weak pointer
 * tells it from the last one.
 */
#include "development/Fighter.h"

#include "development/BattlePlayer.h"
#include "game/base/ScreenManager.h"

namespace development {

void Fighter::advance() {
    const auto screens = findModel<ScreenManager>();
    if (!screens) return; // the game is still starting
    const auto battle = std::dynamic_pointer_cast<GameController>(screens->currentScreen());
    if (!battle || battle == _battle.lock()) return;
    _battle = battle;
    make<BattlePlayer>(battle->baseView(), _level);
}

}

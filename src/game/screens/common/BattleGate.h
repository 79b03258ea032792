#pragma once

#include "game/base/BaseScreenView.h"

/// What stands between the player and the battle that the screens have led to.
namespace BattleGate {

/// False when it can't begin with that team; the player is told why.
bool isOpen(BaseScreenView& view, int gameType, const GameManager::Units& team);

/// Leads back to the list of events.
void showEventOver(const KXGEEventTemplate& event);

}

#pragma once

#include "kxengine/Cell.h"
#include "platform/core/ClassRecord.h"
#include "platform/core/Core.h"

/// What a kind of battle asks of its board. All of it is set together, so that nothing of the battle before
/// is left.
struct BattleMode {
    int gameType; // a GAME_TYPE
    Cell gridNumGems;
    Point gridSize;
    std::vector<std::string> gemsLabels;
    ClassRecord engineAIClass;
    int firstTurn;

    /// The board's settings as at the program's start, then these.
    void apply() const;

    static const BattleMode& byGameType(int gameType);
};

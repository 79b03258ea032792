#pragma once

#include "engine/match/KXGEGem.h"
#include "engine/models/vos/KXGEHeroVO.h"

/// What a diplomacy battle asks of its view besides the calls of every battle.
class IDiplomacyGameView {
public:
    virtual ~IDiplomacyGameView() = default;

    /// What both achieve with a gem; the player's hero may be null.
    virtual void showPopupGemInfoDiplomacy(const KXGEGemPtr&, const KXGEHeroVOPtr&, const KXGEHeroVOPtr&) {}
};

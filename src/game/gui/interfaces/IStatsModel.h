#pragma once

#include "game/gui/interfaces/IRecoverHealModel.h"

/// The model of a screen on which a unit can be levelled up.
class IStatsModel : public IRecoverHealModel {
public:
    virtual KXGEHeroVOPtr heroVO() const = 0;
    /// It has a level to gain, and the player can pay for it.
    virtual bool canHeroLevelUp() const = 0;
};

#pragma once

#include "game/battle/effects/BaseAnimEffect.h"

/// Two gems are beamed away.
class AnimEffectGemsInterchange : public BaseAnimEffect {
public:
    static constexpr auto TELETRANSPORT_GEMS_EFFECT = "teletransport_gems";

protected:
    void start() override;
};

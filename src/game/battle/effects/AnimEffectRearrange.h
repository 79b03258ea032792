#pragma once

#include "game/battle/effects/BaseAnimEffect.h"

/// A whirl takes all gems.
class AnimEffectRearrange : public BaseAnimEffect {
public:
    static constexpr auto REARRANGE_BOARD_EFFECT = "sort_panel";

protected:
    void start() override;
};

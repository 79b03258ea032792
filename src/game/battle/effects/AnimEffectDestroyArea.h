#pragma once

#include "game/battle/effects/BaseAnimEffect.h"
#include "platform/tween/Timeline.h"

/// Gems implode around the centre of a blast, then fly apart.
class AnimEffectDestroyArea : public BaseAnimEffect {
public:
    static constexpr auto SQUARE_IMPACT = "square_impact";
    static constexpr auto CIRCLE_IMPACT = "destroy_gems_circle";

protected:
    void start() override;

private:
    void explode(const KXGEGemPtr& center, int radius);
    lattice::DisplayObjectPtr addLight(const KXGEGemPtr& gem, const char* texture);
    void pull(const KXGEGemPtr& gem, const KXGEGemPtr& center);
};

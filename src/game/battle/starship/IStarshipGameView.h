#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "engine/models/vos/KXGEPowerVO.h"

/// What a battle of ships asks of its view besides the calls of every battle, under the same terms.
class IStarshipGameView {
public:
    virtual ~IStarshipGameView() = default;

    /// A power's gain, on the side that launched it.
    virtual void showShieldRegenerationEffect(bool, Callback<> onComplete) { onComplete(); }
    /// A power's damage to the other ship, with or without a shot.
    virtual void showPowerAnimationFake(bool, const KXEGHeroEffectAppliedPtr&, Callback<> onComplete) {
        onComplete();
    }
    virtual void showPowerImpactAnimation(bool, const KXEGHeroEffectAppliedPtr&, Callback<> onComplete) {
        onComplete();
    }
    virtual bool hasPowerAnimation(const KXGEPowerVO&) const { return true; }

    /// The bar moves there.
    virtual void updateHeroShieldBar(const KXGEHeroVOPtr&, int) {}
};

#pragma once

#include "game/battle/effects/BaseAnimEffect.h"
#include "platform/lattice/Image.h"

/// A scanner runs down the board. Gems that it reaches light up and become what the effect makes of them.
class AnimEffectGemsChangeType : public BaseAnimEffect {
public:
    static constexpr auto CHANGE_GEMS_DEG_DOWN = "change_gems_deg_down";
    static constexpr auto CHANGE_GEMS_DEG_UP = "change_gems_deg_up";

protected:
    void start() override;

private:
    lattice::ImagePtr addScanner(const char* texture);
    void onScan();
    void highlight(const KXGEGemPtr& gem, const KXGEGemEffectApplied& change);
    KXGEBaseModifierPtr createToken(const KXGEGemEffectApplied& change) const;

    lattice::ImagePtr _band, _glow; // the light line, and what it leaves behind
    std::vector<KXGEGemEffectApplied> _pending;
};

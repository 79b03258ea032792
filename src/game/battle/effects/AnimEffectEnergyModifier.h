#pragma once

#include "game/battle/EnergyPanel.h"
#include "game/battle/effects/BaseAnimEffect.h"
#include "platform/tween/Timeline.h"

/// Energy comes and goes on a side's panel, or flies from one panel to the other. The view has to hold them
/// under these names.
class AnimEffectEnergyModifier : public BaseAnimEffect {
public:
    static constexpr auto USER_ENERGY_PANEL = "USER_ENERGY_PANEL", RIVAL_ENERGY_PANEL = "RIVAL_ENERGY_PANEL";

protected:
    void start() override;

private:
    using Changes = std::vector<KXGEEnergyVariationApplied>;

    EnergyPanelPtr findPanel(const char* name) const;
    Changes changesOf(int player) const;
    void steal(const EnergyPanelPtr& from, const EnergyPanelPtr& to, const Changes& changes);
    void change(const EnergyPanelPtr& panel, const Changes& changes);
    static void showBefore(EnergyPanel& panel, const Changes& changes);
    static tween::AnimationPtr pulse(const EnergyPanelPtr& panel, const std::string& gem);
    void fly(const lattice::ImagePtr& gem, Point start, Point end);
};

/*
 * Extends the engine's set of effects with the game's own keys and registers handlers for them in
 * defineEffects(). Keys used there but not declared here, such as EFFECT_PARALYZING, are
 * inherited.
 */
#pragma once

#include "engine/match/KXGEEffectModel.h"

/// All effects that the game's powers can have: the engine's and its own.
class EffectModel : public KXGEEffectModel {
public:
    // An effect is found by the text of its key, for its handler and for its animation alike, so
    // changing a value cuts off effects that still carry the old one.
    static constexpr const char* EFFECT_CHANGE_LIVE = "effect-change-live";
    static constexpr const char* EFFECT_AUTO_CHANGE_LIVE = "effect-auto-change-live";
    static constexpr const char* EFFECT_CHANGE_SHIELD = "effect-change-shield";
    static constexpr const char* EFFECT_LIFE_MODIFIER_BY_ENERGY = "life-modifier-by-energy";
    static constexpr const char* EFFECT_AUTO_PARALYZING = "auto-paralyzing";
    static constexpr const char* EFFECT_POISON = "poison";
    static constexpr const char* EFFECT_CLEAN_SPECIAL_GEMS = "clean-special-gems";
    static constexpr const char* EFFECT_INCREASE_COUNTERS = "increase-counters";

protected:
    void defineEffects() override;
};

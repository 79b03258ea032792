#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "engine/match/KXGEAttackVO.h"

class ShipVO;

/// One attack of a battle, and what is seen of it.
struct AttackVO : KXGEAttackVO {
    static constexpr int META_TYPE_GENERIC = 0;
    static constexpr int META_TYPE_DAMAGE_STANDARD = 1; // a weak shot
    static constexpr int META_TYPE_DAMAGE_HARD = 2;     // a strong one
    static constexpr int META_TYPE_INCREASE_SHIELD = 3;
    static constexpr int META_TYPE_REFILL_POWER = 4; // gems of one of the ship's powers

    int metaType = META_TYPE_GENERIC;
    int hpVariation = 0; // of the defender, below 0 for damage
    int shieldVariation = 0;
    KXEGHeroEffectAppliedPtr heroEffectApplied;   // null when there is nothing to see
    std::vector<std::string> behaviorTypeActives; // the behaviours that have shaped it

    /// The shield stops what it can, the hull takes the rest.
    void hit(ShipVO& ship);
    /// Does as much more as the other attack did.
    void add(const AttackVO& other);
};
using AttackVOPtr = std::shared_ptr<AttackVO>;

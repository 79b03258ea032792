#pragma once

#include "game/rules/templates/HeroTemplate.h"

/// From its level on a ship has so many compartments open.
struct StretchTemplate : Object {
    int maxLevel = 0;
    int cost = 0;
};
struct SlotStretchTemplate : StretchTemplate {
    int slots = 0; // for crew
};
struct ItemStretchTemplate : StretchTemplate {
    int items = 0;
};
using SlotStretchTemplatePtr = std::shared_ptr<SlotStretchTemplate>;
using ItemStretchTemplatePtr = std::shared_ptr<ItemStretchTemplate>;

class ShipTemplate : public HeroTemplate {
public:
    std::string race; // weapons of a race fit its ships only
    int shieldInit = 0;
    int shieldPerLevel = 0;
    int regenerationShieldInit = 0;
    int regenerationShieldPerLevel = 0;
    bool mirroredVersion = false;
    int maxSlotsCrew = 0;
    int maxSlotsItem = 0;
    std::vector<SlotStretchTemplatePtr> slotsStretches; // ascending
    std::vector<ItemStretchTemplatePtr> itemsStretches;

    int maxShieldForLevel(int level) const { return valueForLevel(shieldInit, shieldPerLevel, level); }
    int regenerationShieldForLevel(int level) const {
        return valueForLevel(regenerationShieldInit, regenerationShieldPerLevel, level);
    }
};
using ShipTemplatePtr = std::shared_ptr<ShipTemplate>;

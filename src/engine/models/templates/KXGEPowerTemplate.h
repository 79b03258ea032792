#pragma once

#include "platform/core/Core.h"

#include <map>

/// What must hold before a passive power acts.
struct KXGEPowerCondition : Object {
    static constexpr const char* KEY_LIFE = "life";
    static constexpr const char* KEY_SHIELD = "shield";

    std::string key;       // what is compared, as a percentage of its maximum
    std::string condition; // "<", "<=", "==", "!=", ">" or ">="
    double value = 0;

    bool evaluate(double compareValue) const;
};
using KXGEPowerConditionPtr = std::shared_ptr<KXGEPowerCondition>;

/// What a power costs and does at one level.
struct KXGEPowerEffectsLevelTemplate : Object {
    int level = 0;
    int cost = 0;
    std::string description;
    std::string specificDescription; // shown on the counter gems that it makes
    Table effectsParams;             // the effects' parameters by their keys
    Table effectsDelayedParams;      // those that its counter gems carry
};
using KXGEPowerEffectsLevelTemplatePtr = std::shared_ptr<KXGEPowerEffectsLevelTemplate>;

struct KXGEPowerTemplate : Object {
    static constexpr const char* NORMAL = "inmediate"; // launched by its owner
    static constexpr const char* PASSIVE = "passive";  // acts by itself, once, when its conditions hold
    static constexpr const char* COUNTER = "counter";  // leaves counter gems with the delayed effects

    std::string id;
    std::string name;
    std::string type; // the gem that charges it
    std::string powerType = NORMAL;
    std::vector<KXGEPowerConditionPtr> conditions;
    std::map<int, KXGEPowerEffectsLevelTemplatePtr> powerEffectsByLevel;
};
using KXGEPowerTemplatePtr = std::shared_ptr<KXGEPowerTemplate>;

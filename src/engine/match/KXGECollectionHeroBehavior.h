#pragma once

#include "platform/core/Core.h"

/// A state that a unit is in for some turns.
struct KXGEHeroBehavior : Object {
    static constexpr const char* COUNTER_ATTACK = "counter_attack";
    static constexpr const char* POISONED = "posioned";
    static constexpr const char* CONFUSION = "confusion";
    static constexpr const char* PROVOKE = "provoke";

    KXGEHeroBehavior(std::string behaviorType, int behaviorTurns, double behaviorValue = 0)
        : type(std::move(behaviorType)), turns(behaviorTurns), value(behaviorValue) {}

    std::string type;
    int turns;
    double value;

    bool isActive() const { return turns > 0; }
};
using KXGEHeroBehaviorPtr = std::shared_ptr<KXGEHeroBehavior>;

/// A unit's behaviours, one of each type.
class KXGECollectionHeroBehavior {
public:
    /// Only lengthens one that the unit already has.
    void addBehavior(const KXGEHeroBehaviorPtr& behavior);
    KXGEHeroBehaviorPtr getBehaviorByType(std::string_view type) const { return elementsByType[type]; }
    bool hasActiveBehavior(std::string_view type) const;
    std::vector<KXGEHeroBehaviorPtr> getActiveBehaviors() const;

    Dictionary<KXGEHeroBehaviorPtr> elementsByType;
};

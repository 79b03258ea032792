/*
 * Keeps one behaviour per type in a dictionary, where those that have run out stay but are passed
 * over by the queries for active ones.
 */
#include "engine/match/KXGECollectionHeroBehavior.h"

void KXGECollectionHeroBehavior::addBehavior(const KXGEHeroBehaviorPtr& behavior) {
    if (!behavior) return;
    // The first value stays: 2 turns of value 5 plus 3 turns of value 9 give 5 turns of value 5.
    if (const auto& known = elementsByType[behavior->type])
        known->turns += behavior->turns;
    else
        elementsByType.set(behavior->type, behavior);
}

bool KXGECollectionHeroBehavior::hasActiveBehavior(std::string_view type) const {
    const auto& behavior = elementsByType[type];
    return behavior && behavior->isActive();
}

std::vector<KXGEHeroBehaviorPtr> KXGECollectionHeroBehavior::getActiveBehaviors() const {
    std::vector<KXGEHeroBehaviorPtr> active;
    for (const auto& [type, behavior] : elementsByType)
        if (behavior->isActive()) active.push_back(behavior);
    return active;
}

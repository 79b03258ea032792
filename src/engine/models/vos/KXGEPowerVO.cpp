/*
 * Reads a power's texts and costs from the effects that its template lists by level; a level
 * without effects gives an empty text or a cost that marks it as unknown.
 */
#include "engine/models/vos/KXGEPowerVO.h"

namespace {

// High, so that comparing energy with the cost fails; -1 would look affordable there.
constexpr int UNPAYABLE = 1000;

}

std::string KXGEPowerVO::specificDescription() const {
    const auto current = effects();
    return current ? current->specificDescription : "";
}

int KXGEPowerVO::energyCost() const {
    const auto current = effects();
    return current ? current->cost : UNPAYABLE;
}

std::string KXGEPowerVO::getDescriptionByLevel(int anyLevel) const {
    const auto known = effectsByLevel(anyLevel);
    return known ? known->description : "";
}

int KXGEPowerVO::getEnergyCostByLevel(int anyLevel) const {
    const auto known = effectsByLevel(anyLevel);
    return known ? known->cost : -1;
}

KXGEPowerEffectsLevelTemplatePtr KXGEPowerVO::effectsByLevel(int anyLevel) const {
    const auto found = _template->powerEffectsByLevel.find(anyLevel);
    return found == _template->powerEffectsByLevel.end() ? nullptr : found->second;
}

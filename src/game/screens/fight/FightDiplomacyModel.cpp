/*
 * Settles who talks when the screen opens: the stored hero if he is usable, else the first one not
 * excluded. As heroes() is sorted, that is the highest level left.
 */
#include "game/screens/fight/FightDiplomacyModel.h"

void FightDiplomacyModel::init() {
    FightModel::init();
    const auto stored = clientData().getSelectedHeroForDiplomacy(generation);
    if (stored && isUsable(*stored)) return select(stored->id);
    if (stored) clientData().selectedHeroForDiplomacyId.set(generation, "");
    for (const auto& hero : heroes())
        if (!isExcluded(hero->templateID())) return select(hero->id);
}

KXGEHeroVOPtr FightDiplomacyModel::rival() const {
    const auto all = rivals();
    return all.empty() ? nullptr : all.front();
}

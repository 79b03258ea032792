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

double FightDiplomacyModel::percentThresholdHeal() const {
    if (!chapterTemplate) return 0;
    const int loseMax = toInteger(chapterTemplate->max_negative_score);
    const int loseThreshold = toInteger(chapterTemplate->negative_threshold);
    return loseMax == 0 ? 0 : 100.0 * (loseMax - loseThreshold) / loseMax;
}

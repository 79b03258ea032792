/*
 * Derives a unit's damage, hit points and selling value from its template and a level. Each grows
 * by a fixed step per level.
 */
#include "engine/models/templates/KXGEHeroTemplate.h"

int KXGEHeroTemplate::damageForTypeAndLevel(std::string_view gemId, int level) const {
    return damageForLevel(gemId, &KXGEDamagePerGemTemplate::initDamage, level);
}

int KXGEHeroTemplate::damageInShipForTypeAndLevel(std::string_view gemId, int level) const {
    return damageForLevel(gemId, &KXGEDamagePerGemTemplate::damageInShip, level);
}

// The caller picks the start value by member pointer, and both kinds of damage share the same
// growth. From 10 with a factor of 2.5, level 2 gives 12.5, rounded to 13.
int KXGEHeroTemplate::damageForLevel(std::string_view gemId, double KXGEDamagePerGemTemplate::*init,
                                     int level) const {
    const auto& gem = damagesPerGems[gemId];
    if (!gem || level < 1) return 0;
    return toInteger(roundHalfUp(*gem.*init + gem->factorDamage * (level - 1)));
}

// Counts levels from the tier's initial one, inclusive: 100 coins, initial level 3 and level 5
// give 300.
KXGECoinValueVO KXGEHeroTemplate::getCoinValuePerlevel(int level) const {
    const auto& [coinType, amount] = tier->baseSellingValue;
    return {coinType, amount * (level - tier->initialLevel + 1)};
}

// With 10 per level, level 3 gives 120 from a start of 100, but 30 without a start.
int KXGEHeroTemplate::valueForLevel(int init, int perLevel, int level) {
    if (level < 1) return 0;
    return init != 0 ? init + (level - 1) * perLevel : level * perLevel;
}

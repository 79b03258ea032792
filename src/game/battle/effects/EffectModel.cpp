/*
 * Registers the function that carries out each of the game's effects under the effect's key,
 * together with a description of how its targets are chosen. Handlers with a target in their
 * signature are given it, while those registered without a description look for what they need in
 * the request. The engine's own effects are registered first, by the base class.
 */
#include "game/battle/effects/EffectModel.h"

#include "game/battle/effects/BoardEffects.h"
#include "game/battle/effects/HeroEffects.h"
#include "game/catalogue/GlobalConstants.h"

void EffectModel::defineEffects() {
    KXGEEffectModel::defineEffects();
    using Side = KXGEHeroTargets::Side;
    // The quoted names are parameters of the effect and have to stay as spelled. They differ
    // between effects: "numTarget" here, "numTargets" for paralyzing.
    addEffectHandler(EFFECT_CHANGE_LIVE,
                     {.numTarget = "numTarget", .side = Side::BY_VALUE, .selectedFirst = true},
                     HeroEffects::changeLife);
    addEffectHandler(EFFECT_AUTO_CHANGE_LIVE,
                     {.numTarget = "numTarget", .side = Side::OWN, .selectedFirst = true},
                     HeroEffects::changeOwnLife);
    addEffectHandler(
        EFFECT_CHANGE_SHIELD,
        {.numTarget = "numTarget", .randomTarget = "", .side = Side::BY_VALUE, .selectedFirst = true},
        HeroEffects::changeShield);
    addEffectHandler(EFFECT_PARALYZING, {.numTarget = "numTargets", .selectedFirst = true},
                     HeroEffects::paralyze);
    // This handler takes the whole list of targets at once, because it adds the acting unit a
    // single time after them.
    addEffectHandler(EFFECT_AUTO_PARALYZING,
                     {.numTarget = "numTargets", .side = Side::OWN, .selectedFirst = true, .besides = 1},
                     HeroEffects::paralyzeOwnSide);
    addEffectHandler(EFFECT_POISON, {.numTarget = "numTarget", .selectedFirst = true}, HeroEffects::poison);
    addEffectHandler(EFFECT_LIFE_MODIFIER_BY_ENERGY, HeroEffects::changeLifeByEnergy);
    addEffectHandler(EFFECT_ENERGY_MODIFIER, HeroEffects::changeEnergy);

    // Both effects that put something on a gem leave out the same gems.
    const auto& ignored = GlobalConstants::IGNORE_GEMS_FOR_MODIFIER;
    addEffectHandler(
        EFFECT_CREATE_GEMS,
        {.numTargets = "numTokens", .randomTarget = "", .withoutToken = true, .ignoredGems = ignored},
        createToken);
    addEffectHandler(EFFECT_CREATE_COUNTER_GEM, {.ignoredGems = ignored}, createCounter);
    addEffectHandler(EFFECT_DESTROY_ROW_OR_COLUMN,
                     {.leastChosen = 1, .randomTarget = "ramdomTargets", .targetType = ""},
                     BoardEffects::destroyRowOrColumn);
    addEffectHandler(EFFECT_CLEAN_SPECIAL_GEMS, BoardEffects::cleanSpecialGems);
    addEffectHandler(EFFECT_INCREASE_COUNTERS, BoardEffects::increaseCounters);
}

/*
 * Builds the powers, the tiers and then the units, which find the first two by id in the same
 * templates object. Small readers handle the nested parts that a field table can't express, such
 * as effects by level and costs by level. Units without a usable tier are left out, and a load
 * that leaves no unit at all fails.
 */
#include "engine/models/adapters/KXGEHeroAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

const Fields<KXGEPowerTemplate> POWER{
    {"key", &KXGEPowerTemplate::id},
    {"name", &KXGEPowerTemplate::name},
    {"type_gem", &KXGEPowerTemplate::type},
};

const Fields<KXGEPowerCondition> CONDITION{
    {"key", &KXGEPowerCondition::key},
    {"condition", &KXGEPowerCondition::condition},
    {"value", &KXGEPowerCondition::value},
};

const Fields<KXGEPowerEffectsLevelTemplate> POWER_LEVEL{
    {"energyCostPerLevel", &KXGEPowerEffectsLevelTemplate::cost},
    {"description", &KXGEPowerEffectsLevelTemplate::description},
    {"specific_description", &KXGEPowerEffectsLevelTemplate::specificDescription},
};

const Fields<KXGETierTemplate> HERO_TIER{
    {"tier", &KXGETierTemplate::tier},
    {"init_level", &KXGETierTemplate::initialLevel},
    {"max_level", &KXGETierTemplate::levelLimit},
    {"px_delta", &KXGETierTemplate::xpDelta},
};

const Fields<KXGETierEvolutionTemplate> EVOLUTION{
    {"max_level", &KXGETierEvolutionTemplate::maxLevel},
    {"max_power_level", &KXGETierEvolutionTemplate::maxPowerLevel},
};

// The level number comes from the key of each entry in "levels", not from a member. If two keys
// give the same number, the later entry replaces the earlier one.
void readPowerLevels(KXGEPowerTemplate& power, const Value& element) {
    forEachElement(element, "levels", [&](const Value& data, const std::string& number) {
        const auto level = make<KXGEPowerEffectsLevelTemplate>();
        POWER_LEVEL.assign(*level, data);
        level->level = leadingInteger(number);
        forEachElement(data, "effects", [&](const Value& effect, const std::string&) {
            // An effect is immediate unless the data says otherwise: a missing or true member
            // selects effectsParams, a false one effectsDelayedParams.
            const Value& immediate = effect["immediate"];
            Table& effects = immediate.isAbsent() || isTrue(immediate) ? level->effectsParams
                                                                       : level->effectsDelayedParams;
            effects.set(effect["effect"].text(), effect["params"]);
        });
        power.powerEffectsByLevel[level->level] = level;
    });
}

void readPower(KXGEPowerTemplate& power, const Value& element) {
    // The power keeps its default type unless isTrue accepts the value.
    if (isTrue(element["type"])) power.powerType = fromValue<std::string>(element["type"]);
    power.conditions = elements(CONDITION, element, "conditions");
    readPowerLevels(power, element);
}

// Prices are pairs of a coin and an amount, both for selling and for the upgrade cost of each
// evolution.
void readTier(KXGETierTemplate& tier, const Value& element) {
    tier.baseSellingValue = {fromValue<std::string>(element["sale_coin"]),
                             leadingInteger(element["sale_price"])};
    tier.evolutions = elements(EVOLUTION, element, "stretches", [](auto& evolution, const Value& stage) {
        evolution.upgradeCost = {fromValue<std::string>(stage["coin"]), toInteger(stage["upgrade_cost"])};
    });
    // Each row names its own level, so a cost doesn't depend on the row's position in the list.
    forEachElement(element, "costperlevels", [&](const Value& row, const std::string&) {
        tier.setCostPerLevel(toInteger(row["level"]), toInteger(row["cost"]));
    });
}

}

void KXGEHeroAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    // Units look for their powers and tiers.
    templates.powerTemplates = dictionary(POWER, data, "powers", readPower);
    templates.heroTiers = dictionary(HERO_TIER, data, "tiers", readTier);
    // One without a tier would have no level, and cost its owner the experience.
    templates.heroTemplates.clear();
    // A unit whose tier wasn't found still holds the tier object it was made with, recognised by
    // its empty id. The test dereferences the tier, so a hero template must be made with one that
    // isn't null.
    for (const auto& [id, unit] : dictionary(*_heroAdapter, templates, data, "heroes"))
        if (!unit->tier->id.empty()) templates.heroTemplates.set(id, unit);
    // Powers and tiers have already been replaced when this throws.
    if (templates.heroTemplates.empty()) throw DataError("there are none").inside("heroes");
}

/*
 * Fills one hero from its element: plain values through a field table, then the links to its tier
 * and powers, then the damage for each gem. Both links are looked up in the templates, so tiers
 * and powers must be loaded before any hero.
 */
#include "engine/models/adapters/KXGEHeroTemplateAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

const Fields<KXGEHeroTemplate> HERO{
    {"key", &KXGEHeroTemplate::id},
    {"common_key", &KXGEHeroTemplate::commonKey},
    {"name", &KXGEHeroTemplate::name},
    {"shortname", &KXGEHeroTemplate::shortName},
    {"story_1", &KXGEHeroTemplate::story1},
    {"story_2", &KXGEHeroTemplate::story2},
    {"version", &KXGEHeroTemplate::version},
    {"type", &KXGEHeroTemplate::type},
    {"init_energy", &KXGEHeroTemplate::hitPointsInit},
    {"level_energy", &KXGEHeroTemplate::hitPointsPerLevel},
};

const Fields<KXGEDamagePerGemTemplate> DAMAGE{
    {"init_damage", &KXGEDamagePerGemTemplate::initDamage},
    {"factor_damage", &KXGEDamagePerGemTemplate::factorDamage},
    {"damage_in_ship", &KXGEDamagePerGemTemplate::damageInShip},
    {"diplomacy", &KXGEDamagePerGemTemplate::isGoodForDiplomacy},
};

}

KXGEHeroTemplatePtr KXGEHeroTemplateAdapter::modelFactory(const Value&) const {
    return make<KXGEHeroTemplate>();
}

void KXGEHeroTemplateAdapter::initModel(KXGEHeroTemplate& hero, const Value& element, const std::string&,
                                        const KXGETemplates& templates) const {
    HERO.assign(hero, element);
    const std::string tier = fromValue<std::string>(element["tier"]);
    // An unknown tier raises no error here. The hero keeps the tier it was made with, and
    // KXGEHeroAdapter drops it later if that tier's id is empty.
    if (templates.heroTiers.has(tier)) hero.tier = templates.heroTiers[tier];
    // Unlike the tier, the list of powers is fetched through requiredMember.
    const auto powers = fromValue<std::vector<std::string>>(requiredMember(element, "powers"));
    hero.powerTemplates = linked(templates.powerTemplates, powers);
    hero.damagesPerGems = dictionary(DAMAGE, element, "damagepergem");
}

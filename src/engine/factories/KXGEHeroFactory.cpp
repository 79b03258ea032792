/*
 * Builds heroes from templates, either with fields set by the caller or as a rival's unit. Both
 * ways obtain the bare unit from the virtual makeHero, so a subclass can supply its own kind of
 * unit without repeating the setup. The health is reset after the fields, or after the rival's
 * evolutions, experience and powers.
 */
#include "engine/factories/KXGEHeroFactory.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"

KXGEHeroVOPtr KXGEHeroFactory::createFromTemplate(const KXGEHeroTemplatePtr& heroTemplate,
                                                  const Value& params) const {
    const auto hero = makeHero(heroTemplate);
    KXGEHeroVO::FIELDS.assign(*hero, params);
    // Comes after the parameters, so that the reset sees the unit with its fields already set.
    hero->resetHP();
    return hero;
}

KXGEHeroVOPtr KXGEHeroFactory::createFromTemplateWithAllPowers(const KXGEHeroTemplatePtr& heroTemplate,
                                                               const Value& params, int level) const {
    const auto hero = createFromTemplate(heroTemplate, params);
    hero->setPowers([&](const KXGEPowerTemplate&) { return level; });
    return hero;
}

KXGEHeroVOPtr KXGEHeroFactory::createFromRivalTemplate(const KXGERivalTemplate& rivalTemplate) const {
    const auto heroTemplate =
        getModel<KXGETemplatesModel>()->getHeroTemplateByID(rivalTemplate.heroTemplateId);
    if (!heroTemplate) return nullptr;
    const auto hero = makeHero(heroTemplate);
    makeRival(*hero, rivalTemplate);
    return hero;
}

// Powers are appended to those the unit has, so a second call on the same unit would list them
// twice. An id without a template is skipped.
void KXGEHeroFactory::makeRival(KXGEHeroVO& unit, const KXGERivalTemplate& rivalTemplate) {
    unit.setNumEvolutions(unit.maxEvolutions());
    unit.setTotalXP(rivalTemplate.pxs);
    const auto templates = getModel<KXGETemplatesModel>();
    for (const auto& [id, level] : rivalTemplate.powersTemplatesIdAndLevel)
        if (const auto power = templates->getPowerTeamplateByID(id))
            unit.powers.push_back(make<KXGEPowerVO>(power, level));
    unit.resetHP();
}

KXGEHeroVOPtr KXGEHeroFactory::makeHero(const KXGEHeroTemplatePtr& heroTemplate) const {
    return make<KXGEHeroVO>(heroTemplate);
}

#pragma once

#include "engine/models/templates/KXGERivalTemplate.h"
#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/registry/KXGEModelContainerKeys.h"

/// Makes units at full health.
class KXGEHeroFactory : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::HERO_FACTORY;

    /// The parameters set fields of the unit by name.
    KXGEHeroVOPtr createFromTemplate(const KXGEHeroTemplatePtr& heroTemplate, const Value& params = {}) const;
    KXGEHeroVOPtr createFromTemplateWithAllPowers(const KXGEHeroTemplatePtr& heroTemplate,
                                                  const Value& params = {}, int level = 1) const;
    /// Fully evolved. None when the rival's template is unknown.
    KXGEHeroVOPtr createFromRivalTemplate(const KXGERivalTemplate& rivalTemplate) const;

    /// Gives a new unit a rival's evolutions, experience, powers and health.
    static void makeRival(KXGEHeroVO& unit, const KXGERivalTemplate& rivalTemplate);

protected:
    virtual KXGEHeroVOPtr makeHero(const KXGEHeroTemplatePtr& heroTemplate) const;
};

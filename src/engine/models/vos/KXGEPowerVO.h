#pragma once

#include "engine/models/templates/KXGEPowerTemplate.h"

/// A unit's power. At level 0 it isn't learned yet.
class KXGEPowerVO : public Object {
public:
    explicit KXGEPowerVO(KXGEPowerTemplatePtr powerTemplate, int powerLevel = 0)
        : level(powerLevel), _template(std::move(powerTemplate)) {}

    int level;

    const KXGEPowerTemplatePtr& powerTemplate() const { return _template; }
    const std::string& templateID() const { return _template->id; }
    const std::string& name() const { return _template->name; }
    /// The gem that charges it.
    const std::string& type() const { return _template->type; }

    std::string description() const { return getDescriptionByLevel(level); }
    std::string specificDescription() const;
    /// More than any unit ever has for a level that the power doesn't know.
    int energyCost() const;
    /// None for a level that the power doesn't know.
    KXGEPowerEffectsLevelTemplatePtr effects() const { return effectsByLevel(level); }

    std::string getDescriptionByLevel(int anyLevel) const;
    /// -1 for a level that the power doesn't know.
    int getEnergyCostByLevel(int anyLevel) const;

private:
    KXGEPowerEffectsLevelTemplatePtr effectsByLevel(int anyLevel) const;

    KXGEPowerTemplatePtr _template;
};
using KXGEPowerVOPtr = std::shared_ptr<KXGEPowerVO>;

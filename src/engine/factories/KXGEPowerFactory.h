/*
 * Makes a new power from a template at the given level, which is 0 when the caller names none.
 */
#pragma once

#include "engine/models/vos/KXGEPowerVO.h"
#include "engine/registry/KXGEModelContainerKeys.h"

class KXGEPowerFactory : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::POWER_FACTORY;

    KXGEPowerVOPtr createFromTemplate(const KXGEPowerTemplatePtr& powerTemplate, int level = 0) const {
        return make<KXGEPowerVO>(powerTemplate, level);
    }
};

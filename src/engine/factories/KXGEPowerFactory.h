#pragma once

#include "engine/models/KXGEModelContainerKeys.h"
#include "engine/models/vos/KXGEPowerVO.h"

class KXGEPowerFactory : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::POWER_FACTORY;

    KXGEPowerVOPtr createFromTemplate(const KXGEPowerTemplatePtr& powerTemplate, int level = 0) const {
        return make<KXGEPowerVO>(powerTemplate, level);
    }
};

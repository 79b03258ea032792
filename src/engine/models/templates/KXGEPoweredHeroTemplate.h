#pragma once

#include "platform/core/Core.h"

/// A hero whose damage a chapter or an event multiplies.
struct KXGEPoweredHeroTemplate : Object {
    std::string hero;
    double powered = std::numeric_limits<double>::quiet_NaN();

    static const Fields<KXGEPoweredHeroTemplate> FIELDS;
};
using KXGEPoweredHeroTemplatePtr = std::shared_ptr<KXGEPoweredHeroTemplate>;

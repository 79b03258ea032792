#pragma once

#include "engine/models/vos/KXGEHeroVO.h"

/// The model of a screen on which a unit's powers can be raised.
class IPowerModel {
public:
    virtual ~IPowerModel() = default;

    virtual KXGEHeroVOPtr heroVO() const = 0;
};

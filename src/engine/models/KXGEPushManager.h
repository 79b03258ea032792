#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// Notifications that the back end sends to this device.
class KXGEPushManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::PUSH_MANAGER;

    virtual void activatePush() = 0;
};

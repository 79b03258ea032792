#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Model and system of a phone. Event: "deviceInformation" (data: {"brand", "model", "systemVersion"}); it
/// may never come.
class DeviceInformation : public Service {
public:
    virtual void readProperties() {}
};

}

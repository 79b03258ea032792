#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Tells whether the device is on a network. A desktop always says yes: the back end may be a local one.
class NetworkInformation : public Service {
public:
    bool isSupported() const override { return true; }
    virtual bool isConnected() const { return true; }
};

}

#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Tells whether the device is on a network. A desktop says yes, since the back end may be a local one, until
/// a developer takes the network away.
class NetworkInformation : public Service {
public:
    bool isSupported() const override { return true; }
    virtual bool isConnected() const;
};

}

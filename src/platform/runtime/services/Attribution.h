#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Tells which advertisement brought a player.
class Attribution : public Service {
public:
    virtual void start(const std::string& /*appToken*/, const std::string& /*environment*/,
                       const std::string& /*logLevel*/) {}
    virtual void trackEvent(const std::string& /*eventToken*/) {}
};

}

#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Notifications that a server sends.
/// Events: "pushnotifications:register:success" (data: the device's token),
/// "pushnotifications:register:failed", "pushnotifications:unregistered", "pushnotifications:notification"
/// (also with ":background" or
/// ":foreground" behind it), "pushnotifications:error".
class PushNotifications : public Service {
public:
    virtual void initialise() {}
    /// May throw.
    virtual void registerDevice(const std::string& /*senderId*/) {}
};

}

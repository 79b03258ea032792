#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

struct Notification {
    std::int32_t id = 0;
    std::string tickerText, title, body;
    std::int32_t count = 0;
    bool vibrate = true, playSound = true;
    double delay = 0; // seconds
    std::string data;
    std::string soundName; // empty: the device's own
};

/// Notifications that the device shows by itself later.
/// Events: "notification:displayed", "notification:selected" (data: {"id", "data"}).
class LocalNotifications : public Service {
public:
    virtual void initialise() {}
    /// May throw.
    virtual void notify(std::int32_t /*id*/, const Notification&) {}
    virtual void cancel(std::int32_t /*id*/) {}
    virtual void cancelAll() {}
};

}

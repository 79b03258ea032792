#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/services/LocalNotifications.h"

#include <map>

/// What the device tells the player while the game is closed.
class KXGENotificationManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::NOTIFICATION_MANAGER;

    /// Called with the notification's data when the player sees or picks it.
    struct Handlers {
        Callback<std::string> displayed, selected;
    };

    /// While off, nothing more is queued.
    bool enabled = true;
    bool playSound = true;
    bool vibrate = true;
    std::string soundPlayedPath; // empty: the device's own

    /// The delay is in seconds. A notification takes the place of an earlier one with its id.
    virtual void queueNotification(int id, double delay, const std::string& title, const std::string& body,
                                   const std::string& data, const Handlers& handlers = {});
    void cancelNotification(int id);
    virtual void cancelAllNotifications();

private:
    void initializeManager();

    std::shared_ptr<runtime::LocalNotifications> _service = runtime::service<runtime::LocalNotifications>();
    bool _initialized = false;
    std::map<int, Handlers> _notifications;
};

#pragma once

#include "engine/models/KXGENotificationManager.h"

class NotificationManager : public KXGENotificationManager {
public:
    /// On iOS title and body change places.
    void queueNotification(int id, double delay, const std::string& title, const std::string& body,
                           const std::string& data, const Handlers& handlers = {}) override;
    /// One of each kind within the next minutes, to see how a device shows them.
    void testNotifications();
};

#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// What the device tells the player while the game is closed.
class KXGENotificationManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::NOTIFICATION_MANAGER;

    /// While off, nothing more is queued.
    bool enabled = true;

    /// The delay is in seconds. A notification takes the place of an earlier one with its id.
    virtual void queueNotification(int id, double delay, const std::string& title, const std::string& body,
                                   const std::string& data) = 0;
    virtual void cancelAllNotifications() = 0;
};

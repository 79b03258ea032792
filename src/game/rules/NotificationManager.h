#pragma once

#include "engine/models/KXGENotificationManager.h"
#include "engine/utils/KXGEPlatformUtils.h"

class NotificationManager : public KXGENotificationManager {
public:
    /// On iOS title and body change places.
    void queueNotification(int id, double delay, const std::string& title, const std::string& body,
                           const std::string& data, const Handlers& handlers = {}) override {
        const bool isSwapped = KXGEPlatformUtils::isIOS();
        KXGENotificationManager::queueNotification(id, delay, isSwapped ? body : title,
                                                   isSwapped ? title : body, data, handlers);
    }
};

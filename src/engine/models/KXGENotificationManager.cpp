/*
 * Hands notifications to the device's service and leads its events back to the handlers, which are
 * kept by notification id. Queueing sets up the listeners on first use, and cancelling drops the
 * handlers together with the notification.
 */
#include "engine/models/KXGENotificationManager.h"

// An unsupported service leaves the flag unset, so each queueing asks again. The flag also keeps
// the listeners from being added twice.
void KXGENotificationManager::initializeManager() {
    if (_initialized || !_service->isSupported()) return;
    _service->initialise();
    const auto tell = [this](const char* type, Callback<std::string> Handlers::*handler) {
        _service->addEventListener(type, this, [this, handler](Event& event) {
            const auto item = _notifications.find(toInteger(event.data["id"]));
            // Events for an id that was cancelled, or not queued by this object, are ignored.
            if (item == _notifications.end()) return;
            const Callback<std::string> call = item->second.*handler; // it may cancel the notification
            call(event.data["data"].text());
        });
    };
    tell("notification:displayed", &Handlers::displayed);
    tell("notification:selected", &Handlers::selected);
    _initialized = true;
}

void KXGENotificationManager::queueNotification(int id, double delay, const std::string& title,
                                                const std::string& body, const std::string& data,
                                                const Handlers& handlers) {
    if (!enabled) return;
    initializeManager();
    // Stored before notify, so that an event raised during that call finds its handlers. A second
    // notification with the same id replaces the first one's handlers.
    _notifications[id] = handlers;
    const runtime::Notification notification{.id = id,
                                             .tickerText = title,
                                             .title = title,
                                             .body = body,
                                             .vibrate = vibrate,
                                             .playSound = playSound,
                                             .delay = delay,
                                             .data = data,
                                             .soundName = soundPlayedPath};
    try {
        _service->notify(id, notification);
    } catch (const std::exception& error) {
        // A refused notification must not leave handlers behind.
        _notifications.erase(id);
        trace(std::string("The device refuses a notification: ") + error.what());
    }
}

void KXGENotificationManager::cancelNotification(int id) {
    _notifications.erase(id);
    _service->cancel(id);
}

void KXGENotificationManager::cancelAllNotifications() {
    _notifications.clear();
    _service->cancelAll();
}

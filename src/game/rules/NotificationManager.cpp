/*
 * Queues local notifications with the texts placed as each platform needs them. The test run goes
 * through the same override as ordinary calls, so it shows the exchange of title and body too.
 */
#include "game/rules/NotificationManager.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "game/catalogue/GlobalConstants.h"
#include "localization/Locale.h"

void NotificationManager::queueNotification(int id, double delay, const std::string& title,
                                            const std::string& body, const std::string& data,
                                            const Handlers& handlers) {
    // Callers pass title and body in the same order on every platform and must not swap them
    // themselves, or iOS would get them swapped twice.
    const bool isSwapped = KXGEPlatformUtils::isIOS();
    KXGENotificationManager::queueNotification(id, delay, isSwapped ? body : title, isSwapped ? title : body,
                                               data, handlers);
}

void NotificationManager::testNotifications() {
    using namespace GlobalConstants;
    constexpr double FIRST = 20, STEP = 10; // seconds
    const struct {
        int id;
        std::string text;
        Value detail;
        // Used by the kinds that name no screen of their own.
        const char* data = "screenID";
    } KINDS[] = {
        {NOTIFICATION_ALL_HEROES_HEALTH_RECOVERED, "all_heroes_health_recover", {}, "TEAM"},
        {NOTIFICATION_PENDING_HERO_EXPIRE_WARN, "pending_hero_expire_warn", {}},
        {NOTIFICATION_EVENT_ALMOST_FINISHED, "event_almost_expired", "NOMBRE_EVENTO"},
        {NOTIFICATION_DAILY_REWARD, "daily_reward", {}},
        {NOTIFICATION_EVENT_FINISHED, "event_finished", "NOMBRE_EVENTO"},
        {NOTIFICATION_REFILL_HEAL_HERO_ITEMS, "heal", 30},
    };
    // The six kinds come at 20, 30, 40, 50, 60 and 70 seconds, far enough apart to be seen one by
    // one.
    double delay = FIRST;
    for (const auto& [id, text, detail, data] : KINDS) {
        // The same detail goes into title and body; kinds without one pass a null value.
        queueNotification(id, delay, format(translate(text + "_title"), detail),
                          format(translate(text + "_body"), detail), data);
        delay += STEP;
    }
}

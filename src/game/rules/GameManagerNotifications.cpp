/*
 * Queues the notifications for recovered health, pending cards about to expire, events that end
 * and kits that are full again. setLocalNotifications computes each delay in seconds from the
 * state at the moment of the call, so the texts and times are only as fresh as that call. It
 * cancels nothing itself; unsetLoadNotifications does that. Where the notification or push model
 * is not registered, the methods do nothing.
 */
#include "engine/models/KXGENotificationManager.h"
#include "engine/models/KXGEPushManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/GameManager.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/TimingService.h"
#include "localization/Locale.h"

// What the device tells the player while the game is closed.

namespace {

// Seconds
constexpr double MIN_TIME_LAUNCH_NOTIFICATIONS = 5;
constexpr double MIN_TIME_UNTIL_KITS = 10;
constexpr double HERO_ALMOST_EXPIRED_TIME = 86'400;

// Where a notification leads
constexpr auto TEAM = "TEAM";
constexpr auto CREW = "crew";
constexpr auto STARDOCK = "stardock";

// Rounded down, and negative for a time that has passed.
double secondsUntil(double time) {
    return std::floor((time - getModel<TimingService>()->getTime()) / 1000);
}

// A null card also leads to the crew screen, since the cast of a null pointer gives null.
// setLocalNotifications relies on this when no card is pending.
const char* screenOf(const KXGEPendingHeroVOPtr& card) {
    return std::dynamic_pointer_cast<PendingShipVO>(card) ? STARDOCK : CREW;
}

}

// The earliest card that still has more than the given seconds left, over all rosters, or null.
// Cards closer to their end are passed over, not returned as the most urgent.
KXGEPendingHeroVOPtr GameManager::nextToExpire(double afterSeconds) const {
    KXGEPendingHeroVOPtr next;
    for (const KXGERoster* roster : rosters())
        for (const auto& card : roster->cards())
            if (secondsUntil(card->expireTime()) > afterSeconds &&
                (!next || card->expireTime() < next->expireTime()))
                next = card;
    return next;
}

void GameManager::initializeLocalNotifications() {
    if (const auto push = findModel<KXGEPushManager>()) push->activatePush();
}

void GameManager::unsetLoadNotifications() {
    if (const auto notifications = findModel<KXGENotificationManager>())
        notifications->cancelAllNotifications();
}

/// A sentence for each kind that lacks some now.
std::string GameManager::refilledKits() const {
    std::string text;
    for (const auto& [roster, sentence] :
         {std::pair(&Rosters::heroes(), "heal_body"), std::pair(&Rosters::ships(), "repair_body")})
        if (const int missing = missingKits(*roster); missing > 0)
            text += (text.empty() ? "" : " ") + format(translate(sentence), missing);
    return text;
}

void GameManager::setLocalNotifications() {
    const auto notifications = findModel<KXGENotificationManager>();
    if (!notifications || !hasSaveGame()) return;
    // Takes the stem of a text key and adds "_title" and "_body" to it; the detail is offered to
    // both texts.
    const auto queue = [&](int id, double delay, const std::string& text, const char* target,
                           const Value& detail = {}) {
        notifications->queueNotification(id, delay, format(translate(text + "_title"), detail),
                                         format(translate(text + "_body"), detail), target);
    };

    const double recovery = getAllHeroesAndShipsTimeToRecover();
    if (!isPlayingAGame() && recovery > MIN_TIME_LAUNCH_NOTIFICATIONS)
        queue(GlobalConstants::NOTIFICATION_ALL_HEROES_HEALTH_RECOVERED, recovery,
              "all_heroes_health_recover", TEAM);

    // The warning is due one day before the end: a card with 90000 seconds left gives a delay of
    // 3600. Asking for a day and 5 seconds more keeps that delay above the minimum.
    if (const auto card = nextToExpire(HERO_ALMOST_EXPIRED_TIME + MIN_TIME_LAUNCH_NOTIFICATIONS))
        queue(GlobalConstants::NOTIFICATION_PENDING_HERO_EXPIRE_WARN,
              secondsUntil(card->expireTime()) - HERO_ALMOST_EXPIRED_TIME, "pending_hero_expire_warn",
              screenOf(card));

    // Chosen apart from the card above, because here one that expires within the day counts too.
    const char* target = screenOf(nextToExpire(MIN_TIME_LAUNCH_NOTIFICATIONS));
    const double normalizedNow = getModel<TimingService>()->getNormalizedTime();
    for (const auto& progress : saveGame().events)
        if (progress->event && progress->event->endDate > normalizedNow)
            queue(GlobalConstants::NOTIFICATION_EVENT_FINISHED,
                  std::round((progress->event->endDate - normalizedNow) / 1000), "event_finished", target,
                  progress->event->name);

    // The longer of the two waits, so that both kinds have grown back by then. A wait above the
    // minimum also means that some kit is missing, so refilledKits has a sentence to give. Its
    // text is already translated and therefore does not go through queue.
    const double refill = std::max(secondsToRefill(Rosters::heroes()), secondsToRefill(Rosters::ships()));
    if (refill > MIN_TIME_UNTIL_KITS)
        notifications->queueNotification(GlobalConstants::NOTIFICATION_REFILL_HEAL_HERO_ITEMS, refill,
                                         translate("heal_title"), refilledKits(), target);
}

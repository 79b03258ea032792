/*
 * Runs the countdowns until units are healed and words the time left. A countdown is found by a
 * prefix plus the id of the unit, and its length comes from the missing health and the healing
 * rate in GlobalModel. Times are in milliseconds, healing in seconds.
 */
#include "game/rules/TimingService.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/Constants.h"
#include "game/rules/GameManager.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"
#include "localization/Locale.h"

double TimingService::getNormalizedTime() const {
    return getTime() + Constants::SERVER_OFFSET_TIME;
}

bool TimingService::registerCountdownToRecuperateHealth(const std::string& heroId, bool isShip) {
    const std::string id = COUNTDOWN_ID_PREFIX_HERO_HEALTH + heroId;
    // A countdown already running is kept, so asking again doesn't restart it.
    if (heroId.empty() || getCountdown(id)) return false;
    const double seconds = secondsToHeal(heroId, isShip);
    if (seconds > 0) setCountdown(id, getTime() + seconds * 1000);
    return seconds > 0;
}

double TimingService::secondsToHeal(const std::string& heroId, bool isShip) {
    const ClientDataVO& data = getModel<SavegameModel>()->clientData();
    const KXGEHeroVOPtr unit = isShip ? data.getShip(heroId) : data.getHero(heroId);
    const double rate = getModel<GlobalModel>()->healthIncreasePerSecond;
    // Written this way, the test also stops a rate of 0 before the division.
    if (!unit || !(rate > 0)) return 0;
    const double missing = unit->maxHP() - getModel<GameManager>()->getHeroHealthUpdated(heroId);
    // Missing 10 at 4 a second gives ceil(6 / 4) = 2. At full health it gives −1, and the caller
    // starts no countdown.
    return std::ceil((missing - rate) / rate);
}

std::string TimingService::getTextRecuperateHealth(const std::string& idCountdown) const {
    const auto countdown = getCountdown(idCountdown);
    // Measured from the last tick, so the text changes only with ticks.
    return countdown ? getTextTimeLeft(countdown->endTime - countdown->lastTickTime) : "";
}

std::string TimingService::getTextTimeLeft(double timeLeft) {
    if (timeLeft <= 0) return "";
    // Only the two largest units are shown: 1 day, 2 hours and 5 minutes gives days and hours.
    const auto [days, hours, minutes, seconds] = timeToObject(timeLeft);
    if (days) return translate("recuperate_health_days", days, hours);
    return hours ? translate("recuperate_health_hours", hours, minutes)
                 : translate("recuperate_health_minutes", minutes, seconds);
}

/*
 * Reads a unit's present health, starts or stops its countdown, and passes the result to the bar
 * and the button.
 */
#include "game/gui/bars/showRecovery.h"

#include "game/rules/TimingService.h"
#include "game/rules/lookups.h"

std::string showRecovery(const KXGEHeroVO& unit, BarHealComponent& bar, HealButton& button) {
    const auto clock = getModel<TimingService>();
    const std::string countdown = TimingService::COUNTDOWN_ID_PREFIX_HERO_HEALTH + unit.id;
    // Never more than the maximum, so a full unit takes the branch that removes the countdown.
    const int health = std::min(gameManager().getHeroHealthUpdated(unit.id), unit.maxHP());
    if (health < unit.maxHP())
        clock->registerCountdownToRecuperateHealth(unit.id, isShip(unit));
    else
        clock->removeCountdown(countdown);
    bar.showHealth(health, unit.maxHP());
    button.setNeeded(health < unit.maxHP());
    return clock->getTextRecuperateHealth(countdown);
}

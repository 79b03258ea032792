/*
 * Works out from a roster's clock how many kits have grown back, has the back end book them, and
 * spends kits on damaged heroes or ships. The clock and the refill times are in milliseconds, and
 * a clock of 0 means that nothing is growing. updateDrinksAmount drives refillKits for heroes and
 * then for ships, while _kitsAsked keeps a second request for the same kit from going out as long
 * as one is open.
 */
#include "engine/globals/KXGEGlobalData.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "game/rules/GameManager.h"
#include "game/rules/StatsManager.h"
#include "game/rules/TemplatesModel.h"

// Kits grow back one by one while there are fewer than the data allows. The clock of a kind starts when a use
// leaves too few. From then on the back end tells when the last one had grown, for all devices alike.

namespace {

KXGERefillItemInfoPtr refillInfo(std::string_view kit) {
    return getModel<TemplatesModel>()->getConfigurationTemplate()->getRefillItemInfo(kit);
}

}

double GameManager::getDrinksIncreaseTime() const {
    const auto info = refillInfo(KXGEGlobalData::ENERGY_DRINK_KEY);
    return info ? info->refillTime : 0;
}

int GameManager::missingKits(const KXGERoster& roster) const {
    const auto info = refillInfo(roster.names.kit);
    return info ? std::max(0, info->maxRefillAmount - roster.kits()) : 0;
}

// Any result but 0 implies missing kits, and so refill data that exists. That is why the methods
// below use refillInfo without a check once they have ruled out 0.
double GameManager::growsSince(const KXGERoster& roster) const {
    return missingKits(roster) == 0 ? 0 : roster.kitClock();
}

double GameManager::secondsToRefill(const KXGERoster& roster) const {
    const double since = growsSince(roster);
    if (since == 0) return 0;
    // With 3 missing, a refill time of 600000 and 300000 gone since the clock started, 1500000 are
    // left, which makes 1500 seconds.
    const double end = since + missingKits(roster) * refillInfo(roster.names.kit)->refillTime;
    return std::ceil((end - now()) / 1000);
}

int GameManager::getDrinksIncrease(const KXGERoster& roster) const {
    const double since = growsSince(roster);
    if (since == 0) return 0;
    const auto info = refillInfo(roster.names.kit);
    // Only whole intervals count: 1500000 gone at 600000 each make 2, times the refill value. A
    // clock ahead of now is held at 0.
    return std::max(0, toInteger(std::floor((now() - since) / info->refillTime) * info->refillValue));
}

void GameManager::updateDrinksAmount(Done onSuccess, Failed onError) {
    if (!hasSaveGame()) return onSuccess();
    // One after the other, so that the newer answer is the one that stays.
    refillKits(
        Rosters::heroes(),
        [=, self = shared(this)] {
            self->refillKits(
                Rosters::ships(), [=] { self->updateSavegame(onSuccess, onError, false); }, onError);
        },
        onError);
}

void GameManager::refillKits(const KXGERoster& roster, const Done& onSuccess, const Failed& onError) {
    const std::string kit = roster.names.kit;
    const int grown = getDrinksIncrease(roster);
    // While a request for this kit is open, success is reported at once, without waiting for its
    // answer.
    if (grown == 0 || _kitsAsked.contains(kit)) return onSuccess();

    _kitsAsked.insert(kit);
    const double since = growsSince(roster), end = since + grown * refillInfo(kit)->refillTime;
    ask(&KXGEGameService::refillItem, {.itemId = kit, .amount = grown, .since = since, .now = now()})(
        [=, &roster, self = shared(this)] {
            self->_kitsAsked.erase(kit);
            // The clock moves on by the booked intervals and not to now, so that one already begun
            // keeps its time. If the clock has changed since the request was made, it is left
            // alone.
            if (roster.kitClock() == since) roster.kitClock() = end;
            onSuccess();
        },
        [=, self = shared(this)] {
            self->_kitsAsked.erase(kit);
            onError(SERVICE_ERROR);
        });
}

KXGEGameManager::Units GameManager::getHeroesDamaged(const Units& units) {
    return filtered(units, [](const auto& unit) { return unit->currentHP() < unit->maxHP(); });
}

KXGEGameManager::Units GameManager::getHeroesDamagedByIds(const Ids& ids) const {
    Units owned;
    for (const std::string& id : ids)
        if (const auto unit = getUnit(id)) owned.push_back(unit);
    return getHeroesDamaged(owned);
}

bool GameManager::canRecoverHeroesOrShipsHealth(const Ids& ids) const {
    const Units damaged = getHeroesDamagedByIds(ids);
    // Each damaged unit costs one kit, and the first unit decides which roster pays, so the ids
    // have to be of one kind.
    return !damaged.empty() &&
           rosterOf(*damaged.front()->heroTemplate()).kits() >= static_cast<int>(damaged.size());
}

void GameManager::recoverHeroesHealth(const Ids& heroesID, Done onSuccess, Failed onError) {
    const Units damaged = getHeroesDamagedByIds(heroesID);
    if (damaged.empty()) return onError(HERO_ALREADY_HEAL);
    if (!canRecoverHeroesOrShipsHealth(heroesID)) return onError(NOT_ENOUGH_RESOURCES_ERROR);

    const KXGERoster& roster = rosterOf(*damaged.front()->heroTemplate());
    const int used = static_cast<int>(damaged.size());
    // A full stock ignores its clock, but this use makes it count again. An old value left there
    // would pass for time in which kits had grown.
    if (missingKits(roster) == 0) roster.kitClock() = 0;
    Rule rule = tradeRule({.kind = KXGETrade::HEALING, .targets = mapped(damaged, &KXGEHeroVO::id)},
                          &KXGEGameService::consumeItem, {.itemId = roster.names.kit, .amount = used});
    rule.report = [=, &roster] {
        getModel<StatsManager>()->useItem(roster.names.kit, used, StatsManager::REASON_RECOVER_ENERGY,
                                          damaged.back());
        increaseAchievement(roster.names.healed);
    };
    run(rule, onSuccess, onError);
}

/*
 * Puts heroes and weapons into ships and takes them out again. Each method checks the current
 * client data first and answers a refusal through onError before anything is changed; what passes
 * is handed to run as a rule. Crew changes and the removal of a weapon only carry a change to the
 * client data, while adding a weapon is a trade that consumes one item from the stock.
 */
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "game/rules/GameManager.h"
#include "game/rules/StatsManager.h"

// Crews and weapons. The number of compartments follows from a ship's template, and how many of them are open
// from its level.

namespace {

/// Why nothing more fits in, or nothing.
const char* refusal(int used, int compartments, int openCompartments) {
    if (used >= compartments) return GameManager::NOT_ENOUGH_SLOTS_ERROR;
    return used >= openCompartments ? GameManager::NOT_ENOUGH_SLOTS_AVAILABLE_ERROR : nullptr;
}

}

void GameManager::addHeroToShip(const std::string& shipID, const std::string& heroID, Done onSuccess,
                                Failed onError) {
    const auto ship = clientData().getShip(shipID);
    // A hero already in this crew is refused before the room is counted, so a full ship gives the
    // same error for them.
    if (!ship || !clientData().getHero(heroID) || ship->getHeroInCrew(heroID))
        return onError(NOT_POSSIBLE_OPERATION_ERROR);
    if (const char* error = refusal(static_cast<int>(ship->crew.size()), ship->getMaxSlotsCrew(),
                                    ship->getCurrentNumberSlotsCrewAvailable()))
        return onError(error);
    run({.change = [=] { clientData().addHeroToShip(shipID, heroID); }}, onSuccess, onError);
}

void GameManager::removeHeroFromShip(const std::string& shipID, const std::string& heroID, Done onSuccess,
                                     Failed onError) {
    const auto ship = clientData().getShip(shipID);
    if (!ship || !ship->getHeroInCrew(heroID)) return onError(SERVICE_ERROR);
    run({.change = [=] { clientData().removeHeroFromShip(shipID, heroID); }}, onSuccess, onError);
}

void GameManager::addItemToShip(const std::string& shipID, const std::string& itemID, Done onSuccess,
                                Failed onError) {
    const auto ship = clientData().getShip(shipID);
    if (!ship) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    // The stock is checked before the room, so a player without the item hears of that even if the
    // ship is full.
    if (saveGame().getItemAmount(itemID) <= 0) return onError(NOT_ENOUGH_RESOURCES_ERROR);
    if (const char* error = refusal(ship->getTotalItemsAdded(), ship->getMaxSlotsItems(),
                                    ship->getCurrentNumberSlotsItemAvailable()))
        return onError(error);

    Rule rule = tradeRule({.kind = KXGETrade::WEAPON, .targets = {shipID}, .item = itemID},
                          &KXGEGameService::consumeItem, {.itemId = itemID, .amount = 1});
    // Ship and weapon are looked up when the report runs, because the ship need not have carried
    // this weapon when the rule was built. If either is gone by then, nothing is reported.
    rule.report = [=] {
        const auto armed = clientData().getShip(shipID);
        const auto item = armed ? armed->items[itemID] : nullptr;
        if (!item) return;
        const auto stats = getModel<StatsManager>();
        stats->useItem(itemID, 1, StatsManager::REASON_ADD_ITEM_TO_SHIP, item);
        stats->addItemShip(shipID, itemID, item->getTotalDamage());
    };
    run(rule, onSuccess, onError);
}

void GameManager::removeItemFromShip(const std::string& shipID, const std::string& itemID, Done onSuccess,
                                     Failed onError) {
    const auto ship = clientData().getShip(shipID);
    const auto item = ship ? ship->items[itemID] : nullptr;
    if (!item) return onError(SERVICE_ERROR);
    // Weapons of one kind share an entry with a count. Going from 2 to 1 keeps the entry, going
    // from 1 to 0 removes it from the ship.
    const auto takeOneOff = [=] {
        if (--item->numElems <= 0) clientData().removeItemFromShip(shipID, itemID);
    };
    run({.change = takeOneOff}, onSuccess, onError);
}

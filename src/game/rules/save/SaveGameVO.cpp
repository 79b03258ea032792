/*
 * Derives slot counts and the highest levels from the units in the client data. The levels are
 * stored there by updateLevel(), so it has to run again after units are added, removed or levelled
 * up.
 */
#include "game/rules/save/SaveGameVO.h"

#include "game/catalogue/GlobalConstants.h"

namespace {

template <class List, class Unlocked>
int countLocked(const List& units, const Unlocked& unlocked) {
    return static_cast<int>(units.size()) - static_cast<int>(unlocked.size());
}

template <class List>
int highestLevel(const List& units) {
    int highest = 0;
    for (const auto& unit : units)
        highest = std::max(highest, unit->currentLevel());
    return highest;
}

}

int SaveGameVO::getAvailableShipSlots() const {
    // More ships than slots give 0, not a negative number.
    return std::max(0, shipSlots - static_cast<int>(gameClientData().ships.size()));
}

int SaveGameVO::getShipSlotsUnlocked() const {
    // Each locked ship takes a slot off: with 6 slots and 5 ships, 2 of them locked, the result is
    // 4.
    return shipSlots - countLocked(gameClientData().ships, gameClientData().getShipsUnlocked());
}

int SaveGameVO::getHeroSlotsUnlocked() const {
    return slots - countLocked(clientData->heroes, gameClientData().getHeroesUnlocked());
}

void SaveGameVO::updateLevel() {
    ClientDataVO& data = gameClientData();
    for (const std::string& generation : GlobalConstants::GENERATION_TYPES) {
        // The same heroes serve character and diplomacy battles, so both get this level; a
        // generation without heroes gets 0.
        const int heroLevel = highestLevel(data.getHeroesForCampaign(generation));
        data.characterLevel.set(generation, heroLevel);
        data.diplomacyLevel.set(generation, heroLevel);
        data.shipLevel.set(generation, highestLevel(data.getShipsByGeneration(generation)));
    }
}

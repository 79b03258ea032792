/*
 * Feeds the roster screen with ships: the unlocked ones become units, the pending ones cards, and
 * the save game gives the unlocked slots.
 */
#include "game/screens/stardock/StardockController.h"

void StardockController::fill(RosterModel& model) const {
    const auto ships = clientData().getShipsUnlocked();
    const auto cards = clientData().getPendingShipsUnlocked();
    model.units = {ships.begin(), ships.end()};
    model.cards = {cards.begin(), cards.end()};
    model.slots = saveGame().getShipSlotsUnlocked();
}

std::string StardockController::picturePath(const std::string& templateId) const {
    return VXAssetsManager::shipGameAssetPath(templateId);
}

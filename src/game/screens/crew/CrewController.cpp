/*
 * Fills the shared roster model with the player's unlocked heroes, the pending hero cards and the
 * number of unlocked slots.
 */
#include "game/screens/crew/CrewController.h"

void CrewController::fill(RosterModel& model) const {
    model.units = clientData().getHeroesUnlocked();
    model.cards = clientData().getPendingHeroesUnlocked();
    model.slots = saveGame().getHeroSlotsUnlocked();
}

std::string CrewController::picturePath(const std::string& templateId) const {
    return VXAssetsManager::heroFaceFrontAssetPath(templateId);
}

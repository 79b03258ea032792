#include "game/screens/crew/CrewController.h"

void CrewController::fill(RosterModel& model) const {
    model.units = clientData().getHeroesUnlocked();
    model.cards = clientData().getPendingHeroesUnlocked();
    model.slots = saveGame().getHeroSlotsUnlocked();
}

std::string CrewController::picturePath(const std::string& templateId) const {
    return VXAssetsManager::heroFaceFrontAssetPath(templateId);
}

void CrewController::addToTemplate(const std::string& cardId, Done onSuccess, Failed onError) const {
    gameManager().addHeroToTemplate(cardId, onSuccess, onError);
}

void CrewController::addSpace(Done onSuccess, Failed onError) const {
    gameManager().addHeroSpace(onSuccess, onError);
}

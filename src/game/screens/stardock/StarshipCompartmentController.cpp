#include "game/screens/stardock/StarshipCompartmentController.h"

#include "game/catalogue/GlobalConstants.h"

void StarshipCompartmentController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    model()->shipVO = extraParams->get(GlobalConstants::EXPAR_STARSHIP_SELECTED).object<ShipVO>();
}

void StarshipCompartmentController::initModelWithSavegame(KXGESaveGameVO& saveGame) {
    Screen::initModelWithSavegame(saveGame);
    updateModel();
    auto& paths = model()->storageAssetsPaths;
    for (const auto& hero : clientData().heroes)
        paths.push_back(VXAssetsManager::heroFaceFrontAssetPath(hero->templateID()));
    for (const auto& [id, item] : saveGame.items)
        paths.push_back(VXAssetsManager::itemCompartmentAssetPath(id));
    for (const auto& [id, item] : model()->shipVO->items)
        paths.push_back(VXAssetsManager::itemCompartmentAssetPath(id));
}

void StarshipCompartmentController::updateModel() {
    auto& ship = model()->shipVO;
    if (const auto current = clientData().getShip(ship->id)) ship = current;
    model()->savegameId = saveGame().id;
    model()->crewAvailable = clientData().getHerosAvailableForShip(ship->id);
    model()->itemsAvailable = clientData().getWeaponItemsAvailableForShipByGeneration(ship->generation());
}

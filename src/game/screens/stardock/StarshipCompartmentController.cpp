/*
 * Prepares the model for manning and arming one ship. The screen's parameters bring the ship,
 * updateModel() looks up its current state and who and what may go aboard, and then the paths of
 * the pictures are collected.
 */
#include "game/screens/stardock/StarshipCompartmentController.h"

#include "game/catalogue/GlobalConstants.h"

void StarshipCompartmentController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    model()->shipVO = extraParams->get(GlobalConstants::EXPAR_STARSHIP_SELECTED).object<ShipVO>();
}

void StarshipCompartmentController::initModelWithSavegame(KXGESaveGameVO& saveGame) {
    Screen::initModelWithSavegame(saveGame);
    // Has to come before the paths, since it may replace the ship whose items are read below.
    updateModel();
    for (const auto& paths : {VXAssetsManager::heroesFaceFrontAssetPath(clientData().heroes),
                              VXAssetsManager::itemsCompartmentAssetPath(saveGame.items),
                              VXAssetsManager::itemsCompartmentAssetPath(model()->shipVO->items)})
        std::ranges::copy(paths, std::back_inserter(model()->storageAssetsPaths));
}

void StarshipCompartmentController::updateModel() {
    auto& ship = model()->shipVO;
    // Being a reference, this replaces the model's own ship. If the id isn't found, the one from
    // the parameters stays.
    if (const auto current = clientData().getShip(ship->id)) ship = current;
    model()->savegameId = saveGame().id;
    model()->crewAvailable = clientData().getHerosAvailableForShip(ship->id);
    model()->itemsAvailable = clientData().getWeaponItemsAvailableForShipByGeneration(ship->generation());
}

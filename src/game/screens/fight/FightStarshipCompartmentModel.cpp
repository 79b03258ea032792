/*
 * Loads the chosen ship together with the crew and weapons available for it, and lists the
 * pictures to load. The ship is found through the generation of the selected battle, and the rest
 * is found through the ship.
 */
#include "game/screens/fight/FightStarshipCompartmentModel.h"

#include "game/catalogue/AssetPaths.h"
#include "game/rules/lookups.h"

void FightStarshipCompartmentModel::init() {
    ScreenModelMVC::init();
    // Has to come before the paths, which read shipVO.
    refresh();
    for (const auto& paths : {AssetPaths::heroesFaceFrontAssetPath(clientData().heroes),
                              AssetPaths::itemsCompartmentAssetPath(saveGame().items),
                              AssetPaths::itemsCompartmentAssetPath(shipVO->items)})
        std::ranges::copy(paths, std::back_inserter(storageAssetsPaths));
    storageAssetsPaths.push_back(AssetPaths::shipGameAssetPath(shipVO->templateID()));
}

ShipVOPtr FightStarshipCompartmentModel::chosenShip() {
    return clientData().getSelectedShip(globalModel().selectedBattle().generation);
}

void FightStarshipCompartmentModel::refresh() {
    savegameId = saveGame().id;
    shipVO = chosenShip();
    // The lookups below dereference the ship, so a missing one ends the refresh here.
    if (!shipVO) throw Error("No ship was chosen");
    crewAvailable = clientData().getHerosAvailableForShip(shipVO->id);
    itemsAvailable = clientData().getWeaponItemsAvailableForShipByGeneration(lowerCase(shipVO->generation()));
}

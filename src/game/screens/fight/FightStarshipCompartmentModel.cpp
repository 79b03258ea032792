#include "game/screens/fight/FightStarshipCompartmentModel.h"

#include "game/catalogue/AssetPaths.h"
#include "game/rules/lookups.h"

void FightStarshipCompartmentModel::init() {
    ScreenModelMVC::init();
    refresh();
    for (const auto& hero : clientData().heroes)
        storageAssetsPaths.push_back(AssetPaths::heroFaceFrontAssetPath(hero->templateID()));
    for (const auto& [id, item] : saveGame().items)
        storageAssetsPaths.push_back(AssetPaths::itemCompartmentAssetPath(id));
    for (const auto& [id, item] : shipVO->items)
        storageAssetsPaths.push_back(AssetPaths::itemCompartmentAssetPath(id));
    storageAssetsPaths.push_back(AssetPaths::shipGameAssetPath(shipVO->templateID()));
}

ShipVOPtr FightStarshipCompartmentModel::chosenShip() {
    return clientData().getSelectedShip(globalModel().selectedBattle().generation);
}

void FightStarshipCompartmentModel::refresh() {
    savegameId = saveGame().id;
    shipVO = chosenShip();
    if (!shipVO) throw Error("No ship was chosen");
    crewAvailable = clientData().getHerosAvailableForShip(shipVO->id);
    itemsAvailable = clientData().getWeaponItemsAvailableForShipByGeneration(lowerCase(shipVO->generation()));
}

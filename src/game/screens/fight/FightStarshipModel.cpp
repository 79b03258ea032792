/*
 * Drops a chosen ship that is excluded here, lists the ship pictures of the generation for
 * loading, and sorts the unchosen ships by level, equal levels keeping their order.
 */
#include "game/screens/fight/FightStarshipModel.h"

#include "game/catalogue/AssetPaths.h"

void FightStarshipModel::init() {
    FightModel::init();
    const auto chosen = selectedShip();
    if (chosen && isExcluded(chosen->templateID())) clientData().unSelectShip(generation);
    for (const auto& ship : clientData().getShipsByGeneration(generation))
        storageAssetsPaths.push_back(AssetPaths::shipGameAssetPath(ship->templateID()));
}

std::vector<ShipVOPtr> FightStarshipModel::ships() const {
    auto others = clientData().getUnselectedShips(generation);
    std::ranges::stable_sort(others, std::ranges::greater(), &ShipVO::currentLevel);
    return others;
}

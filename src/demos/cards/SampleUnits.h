#pragma once

#include "game/catalogue/VXAssetsManager.h"
#include "game/rules/vos/ShipVO.h"

namespace demos {

using AssetManagerPtr = std::shared_ptr<KXGECustomAssetManager>;

/// Templates and factories, without a player.
void readSampleData();
/// What the screens with units load.
void loadUnitAssets(Callback<AssetManagerPtr> onLoaded);

/// With three learned powers.
KXGEHeroVOPtr sampleHero(const std::string& id);
/// With a crew and weapons.
ShipVOPtr sampleShip(const std::string& id);

}

#pragma once

#include "game/gui/widgets/SkillDescriptor.h"

/// What every popup tells of a unit: what it does with gems, and the powers that it has learned.
namespace UnitSheet {

using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;

std::vector<KXGEPowerVOPtr> learnedPowers(const KXGEHeroVO& unit);
/// The strongest gem first. A ship's count its crew and weapons, too.
controls::LayoutGroupPtr createGems(const AssetManagerPtr& assets, const KXGEHeroVO& unit);
/// A block for each learned power on a panel. In a battle each tells the energy that its side has for it.
controls::LayoutGroupPtr createPowers(const AssetManagerPtr& assets, const KXGEHeroVOPtr& unit,
                                      const Dictionary<int>* energy = nullptr);

}

/*
 * Supplies what the screens before a battle share: the team, the rivals, the sorted heroes and the
 * number of kits. Subclasses name the chosen unit through heroSelected and say through isStarship
 * whether ships or heroes are meant.
 */
#include "game/screens/fight/FightModel.h"

#include "game/catalogue/AssetPaths.h"

void FightModel::init() {
    SelectedMissionModel::init();
    if (!isStarship()) storageAssetsPaths = AssetPaths::heroesFaceFrontAssetPath(heroes());
}

// The team is the chosen unit alone, or empty while there is none.
std::vector<KXGEHeroVOPtr> FightModel::heroesVO() const {
    const auto unit = heroSelected();
    return unit ? std::vector{unit} : std::vector<KXGEHeroVOPtr>();
}

double FightModel::itemsHealHero() const {
    return (isStarship() ? Rosters::ships() : Rosters::heroes()).kits();
}

GameManager::Units FightModel::rivals() const {
    return globalModel().selectedBattle().rivals;
}

GameManager::Units FightModel::heroes() const {
    auto all = clientData().getHeroesForCampaign(generation);
    sortByLevel(all);
    return all;
}

// A unit that is no HeroVO, or has no generation, passes the campaign test; exclusion applies to
// it all the same.
bool FightModel::isUsable(const KXGEHeroVO& hero) const {
    const auto* owned = dynamic_cast<const HeroVO*>(&hero);
    const std::string heroGeneration = owned ? lowerCase(owned->generation()) : "";
    return (heroGeneration.empty() || heroGeneration == idCampaignSelected) && !isExcluded(hero.templateID());
}

// Stable, so units of equal level keep the order they came in.
void FightModel::sortByLevel(GameManager::Units& units) {
    std::ranges::stable_sort(units, std::ranges::greater(), &KXGEHeroVO::currentLevel);
}

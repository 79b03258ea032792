/*
 * Finds the units that lost, by chapter type and generation, and has their pictures loaded with
 * the screen.
 */
#include "game/screens/lose/LoseModel.h"

#include "game/base/TutorialManager.h"
#include "game/catalogue/AssetPaths.h"

void LoseModel::init() {
    SelectedMissionModel::init();
    for (const auto& unit : heroesVO())
        storageAssetsPaths.push_back(AssetPaths::getHeroAssetPathFromTemplate(unit->templateID()));
}

bool LoseModel::canLeave() const {
    // When a retry is ruled out, leaving is always allowed, or the player would have no way out.
    return !canRetry() || getModel<TutorialManager>()->isEndedSynchronousTutorial();
}

std::vector<KXGEHeroVOPtr> LoseCharacterModel::heroesVO() const {
    if (chapterType != GlobalConstants::GAME_TYPE_DIPLOMACY)
        return clientData().getSelectedHeroesForBattle(generation);
    const auto hero = clientData().getSelectedHeroForDiplomacy(generation);
    // No selected hero gives an empty list, never one holding null.
    return hero ? std::vector{hero} : std::vector<KXGEHeroVOPtr>();
}

std::vector<KXGEHeroVOPtr> LoseStarshipModel::heroesVO() const {
    const auto ship = clientData().getSelectedShip(generation);
    return ship ? std::vector<KXGEHeroVOPtr>{ship} : std::vector<KXGEHeroVOPtr>();
}

/*
 * Fills the record of a match as it begins: start() takes the mission from the battle selected in
 * the global model and the units from the selections in the client data, then marks the match as
 * unfinished.
 */
#include "game/rules/save/CurrentMatch.h"

#include "engine/globals/KXGEGameMode.h"
#include "engine/globals/KXGEGameResult.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"

namespace {

// A character battle gives the stored hero ids, the other types the template id of their single
// unit. The list is empty when that unit isn't selected or no longer owned.
std::vector<std::string> selectedUnits(const ClientDataVO& clientData, int battleType,
                                       const std::string& generation) {
    if (battleType == GlobalConstants::GAME_TYPE_CHARACTERS)
        return clientData.selectedHeroesIdForBattle[generation];
    KXGEHeroVOPtr unit = battleType == GlobalConstants::GAME_TYPE_STARSHIP
                             ? clientData.getSelectedShip(generation)
                             : clientData.getSelectedHeroForDiplomacy(generation);
    return unit ? std::vector{unit->templateID()} : std::vector<std::string>();
}

}

void CurrentMatch::start() {
    const SelectedBattle battle = getModel<GlobalModel>()->selectedBattle();
    // In other modes the game mode, campaign, act and chapter keep the values they had.
    if (battle.mode == GlobalConstants::GAME_MODE_CAMPAIGN) {
        gameMode = KXGEGameMode::CAMPAIGN;
        campaignId = battle.campaign;
        actId = battle.act;
        chapterId = battle.chapter;
    }
    selectedHeroIds = selectedUnits(getModel<SavegameModel>()->clientData(), battle.type, battle.generation);
    result = KXGEGameResult::UNFINISHED;
}

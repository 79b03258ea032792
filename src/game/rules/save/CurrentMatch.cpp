#include "game/rules/save/CurrentMatch.h"

#include "engine/globals/KXGEGameMode.h"
#include "engine/globals/KXGEGameResult.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"

namespace {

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
    const auto global = getModel<GlobalModel>();
    if (global->getExtraParam(GlobalConstants::GP_ID_GAME_MODE) ==
        Value(GlobalConstants::GAME_MODE_CAMPAIGN)) {
        gameMode = KXGEGameMode::CAMPAIGN;
        campaignId = global->getExtraParam(GlobalConstants::GP_ID_CAMPAIGN_SELECTED).text();
        actId = global->getExtraParam(GlobalConstants::GP_ID_ACT_SELECTED).text();
        chapterId = global->getExtraParam(GlobalConstants::GP_ID_CHAPTER_SELECTED).text();
    }
    selectedHeroIds =
        selectedUnits(getModel<SavegameModel>()->clientData(),
                      toInteger(global->getExtraParam(GlobalConstants::GP_MISSION_TYPE)),
                      lowerCase(global->getExtraParam(GlobalConstants::GP_ID_GENERATION_SELECTED).text()));
    result = KXGEGameResult::UNFINISHED;
}

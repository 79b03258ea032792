#include "game/screens/common/SelectedMissionModel.h"

#include "game/catalogue/GlobalConstants.h"

using namespace GlobalConstants;

void SelectedMissionModel::init() {
    ScreenModelMVC::init();
    const GlobalModel& selections = globalModel();
    idCampaignSelected = selections.getExtraParam(GP_ID_CAMPAIGN_SELECTED).text();
    idActSelected = selections.getExtraParam(GP_ID_ACT_SELECTED).text();
    idChapterSelected = selections.getExtraParam(GP_ID_CHAPTER_SELECTED).text();
    generation = lowerCase(selections.getExtraParam(GP_ID_GENERATION_SELECTED).text());
    chapterType = toInteger(selections.getExtraParam(GP_MISSION_TYPE));
    gameMode = toInteger(selections.getExtraParam(GP_ID_GAME_MODE));
    if (isVersus()) return;
    chapterTemplate = std::dynamic_pointer_cast<ChapterTemplate>(
        templates().getCampaignChapterById(idCampaignSelected, idActSelected, idChapterSelected));
    if (!chapterTemplate) throw Error("There is no mission " + idChapterSelected);
}

bool SelectedMissionModel::isVersus() const {
    return gameMode == GAME_MODE_VS;
}

int SelectedMissionModel::numCompleted() const {
    return hasSaveGame()
               ? saveGame().getNumCompletedChapter(idCampaignSelected, idActSelected, idChapterSelected)
               : 0;
}

bool SelectedMissionModel::isExcluded(const std::string& templateId) const {
    return chapterTemplate && contains(chapterTemplate->excludedHeroesTemplateIDs, templateId);
}

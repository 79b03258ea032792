/*
 * Copies the selected battle from the global model and looks up its mission. Models built on it
 * must call this init before they use the fields. In versus mode there is no mission, so
 * chapterTemplate stays null.
 */
#include "game/screens/common/SelectedMissionModel.h"

#include "game/catalogue/GlobalConstants.h"

using namespace GlobalConstants;

void SelectedMissionModel::init() {
    ScreenModelMVC::init();
    const SelectedBattle battle = globalModel().selectedBattle();
    idCampaignSelected = battle.campaign;
    idActSelected = battle.act;
    idChapterSelected = battle.chapter;
    generation = battle.generation;
    chapterType = battle.type;
    gameMode = battle.mode;
    if (isVersus()) return;
    chapterTemplate = std::dynamic_pointer_cast<ChapterTemplate>(
        templates().getCampaignChapterById(idCampaignSelected, idActSelected, idChapterSelected));
    // Also reached when the chapter exists but is no ChapterTemplate, since the cast then gives
    // null.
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

// Without a mission nothing is excluded.
bool SelectedMissionModel::isExcluded(const std::string& templateId) const {
    return chapterTemplate && contains(chapterTemplate->excludedHeroesTemplateIDs, templateId);
}

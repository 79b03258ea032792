/*
 * Settles which act the map shows and whether a win there is news. init takes the global selection
 * and falls back to selectAct if it names no known act. checkCompletion then sets at most one of
 * two flags, for a newly opened story or a completed act.
 */
#include "game/screens/campaign/ActModel.h"

#include "game/base/TutorialManager.h"
#include "game/catalogue/GlobalConstants.h"

using namespace GlobalConstants;

void ActModel::init() {
    ScreenModelMVC::init();
    const SelectedBattle battle = globalModel().selectedBattle();
    idCampaignSelected = battle.campaign;
    idActSelected = battle.act;
    if (!actTemplate()) selectAct();
}

/// Whoever came here without an act sees the one that the player has reached.
void ActModel::selectAct() {
    // An unknown campaign gives way to the story chosen at the start, or to the vey one if none
    // was chosen.
    if (!templates().getCampaignById(idCampaignSelected))
        idCampaignSelected = clientData().isCampaignSelectedOnStart() ? clientData().seletedGenerationOnStart
                                                                      : CAMPAING_TYPE_VEY;
    const auto progress = saveGame().getCampaignProgressById(idCampaignSelected);
    const auto last = progress ? progress->getLastActProgress() : nullptr;
    const auto campaign = templates().getCampaignById(idCampaignSelected);
    // Without progress the campaign's first act is shown, so one of the two must exist.
    if (!last && !(campaign && campaign->firstAct())) throw Error("There is no act to show");
    idActSelected = last ? last->id() : campaign->firstAct()->id;
    // Written back, so that code reading the global selection finds the act chosen here.
    globalModel().setExtraParams(selectionOf(idCampaignSelected, idActSelected));
}

KXGEActTemplatePtr ActModel::nextAct() const {
    const auto progress = saveGame().getCampaignProgressById(idCampaignSelected);
    return progress ? progress->campaign->getNextActByID(idActSelected) : nullptr;
}

bool ActModel::isFurthestActWon() const {
    const auto progress = saveGame().getCampaignProgressById(idCampaignSelected);
    const auto last = progress ? progress->getLastActProgress() : nullptr;
    // Replaying an earlier act announces nothing, since only the last act with a record counts.
    return last && last->id() == idActSelected && progress->getIsCompletedAct(idActSelected);
}

void ActModel::checkCompletion() {
    if (!isFurthestActWon()) return;
    const auto isNew = [](const std::string& key) {
        return !getModel<TutorialManager>()->isTutorialFinished(key);
    };
    const bool playsBoth = saveGame().campaigns.size() > 1; // then the other story is no news
    // The new story takes precedence: the completed act is announced only if this flag is off, a
    // next act exists and its own key isn't finished yet.
    showCampaignUnlocked = !clientData().generationLocked && !playsBoth && isNew(CAMPAIGN_UNLOCKED);
    showActCompleted = !showCampaignUnlocked && nextAct() && isNew(actCompletedKey());
}

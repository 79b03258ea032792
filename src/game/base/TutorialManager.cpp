#include "game/base/TutorialManager.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/rules/factories/Rivals.h"
#include "game/rules/lookups.h"

namespace {

constexpr const char* MODIFIER_GEM_HINTS[] = {
    TutorialKeys::TUTORIAL_COUNTER_GEM, TutorialKeys::TUTORIAL_ATTACK_GEM, TutorialKeys::TUTORIAL_DEFENSE_GEM,
    TutorialKeys::TUTORIAL_LIFE_MODIFIER_GEM};

}

bool TutorialManager::isEndedSynchronousTutorial() const {
    if (!enabled) return true;
    const std::string& generation = clientData().seletedGenerationOnStart;
    const std::string act = generation + "-1";
    return contains(GlobalConstants::GENERATION_TYPES, generation) &&
           saveGame().getNumCompletedChapter(generation, act, act + "-2") > 0;
}

bool TutorialManager::isEndedModifierGemsTutorial() const {
    return std::ranges::all_of(MODIFIER_GEM_HINTS,
                               [this](const char* hint) { return isTutorialFinished(hint); });
}

void TutorialManager::setMissionRivalsData(const std::string& campaignId, const std::string& actId,
                                           const std::string& chapterId) {
    const auto chapter = std::dynamic_pointer_cast<ChapterTemplate>(
        templates().getCampaignChapterById(campaignId, actId, chapterId));
    if (!chapter) return;
    GlobalModel& selections = globalModel();
    selections.setExtraParam(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_CAMPAIGN);
    selections.setExtraParam(GlobalConstants::GP_ID_CAMPAIGN_SELECTED, campaignId);
    selections.setExtraParam(GlobalConstants::GP_ID_GENERATION_SELECTED, lowerCase(campaignId));
    selections.setExtraParam(GlobalConstants::GP_ID_ACT_SELECTED, actId);
    selections.setExtraParam(GlobalConstants::GP_ID_CHAPTER_SELECTED, chapterId);
    selections.setExtraParam(GlobalConstants::GP_MISSION_TYPE, chapter->type);
    selections.setExtraParam(GlobalConstants::GP_ID_RIVALS, toValue(makeRivals(*chapter, 0)));
}

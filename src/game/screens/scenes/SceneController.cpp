#include "game/screens/scenes/SceneController.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"

using namespace GlobalConstants;

SceneController::SceneController() {
    hasHeader = false;
    hasBackBtn = false;
    tag = Constants::TAG_FIGHT_SCREEN;
}

void SceneController::initModelWithExtraParams() {
    BaseScreenControler::initModelWithExtraParams();
    const std::string resultType = toText((*extraParams)[EXTRA_PARAM_SCENE_RESULT_TYPE]);
    if (extraParams->has(EXTRA_PARAM_SCENE_RESULT_TYPE) && !resultType.empty())
        model()->resultType = resultType;
    model()->nextScreenId = (*extraParams)[EXTRA_PARAM_NEXT_SCREEN_ID].text();
}

void SceneController::initModelWithTemplateModel() {
    const auto selected = [](const char* key) { return globalModel().getExtraParam(key).text(); };
    const std::string campaign = selected(GP_ID_CAMPAIGN_SELECTED), event = selected(GP_ID_EVENT_SELECTED),
                      chapter = selected(GP_ID_CHAPTER_SELECTED);
    if (!campaign.empty())
        model()->chapter =
            templates().getCampaignChapterById(campaign, selected(GP_ID_ACT_SELECTED), chapter);
    else if (!event.empty())
        model()->chapter = templates().getEventChapterByid(event, chapter);
    if (model()->chapter) model()->scenes = model()->chapter->getScenesByResult(model()->resultType);
}

/*
 * Fills the scene model in two steps: the screen's parameters give the moment and the screen to
 * open next, then the selected battle gives the chapter. The second step picks the scenes by the
 * resultType that the first has set, so the order matters.
 */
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
    // Without a usable parameter the model keeps its default, INIT.
    if (extraParams->has(EXTRA_PARAM_SCENE_RESULT_TYPE) && !resultType.empty())
        model()->resultType = resultType;
    model()->nextScreenId = (*extraParams)[EXTRA_PARAM_NEXT_SCREEN_ID].text();
}

void SceneController::initModelWithTemplateModel() {
    const SelectedBattle battle = globalModel().selectedBattle();
    // A campaign takes precedence over an event. With neither, the chapter stays null and the
    // scenes stay empty, and SceneView goes straight on.
    if (!battle.campaign.empty())
        model()->chapter = templates().getCampaignChapterById(battle.campaign, battle.act, battle.chapter);
    else if (!battle.event.empty())
        model()->chapter = templates().getEventChapterByid(battle.event, battle.chapter);
    if (model()->chapter) model()->scenes = model()->chapter->getScenesByResult(model()->resultType);
}

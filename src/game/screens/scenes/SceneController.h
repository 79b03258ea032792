#pragma once

#include "game/base/Screen.h"
#include "game/screens/scenes/SceneModel.h"
#include "game/screens/scenes/SceneView.h"

/// Plays a chapter's cut-scenes, then leads on: to the battle, or back to where the mission was chosen.
class SceneController : public Screen<SceneView, SceneModel> {
public:
    // Parameters of the request for the screen
    static constexpr auto EXTRA_PARAM_SCENE_RESULT_TYPE = "EXTRA_PARAM_SCENE_RESULT_TYPE";
    static constexpr auto EXTRA_PARAM_NEXT_SCREEN_ID = "EXTRA_PARAM_NEXT_SCREEN";

    SceneController();

protected:
    void initModelWithExtraParams() override;
    void initModelWithTemplateModel() override;
};

#pragma once

#include "game/base/Screen.h"
#include "game/screens/scenes/SceneModel.h"
#include "game/screens/scenes/SceneView.h"

/// Plays a chapter's cut-scenes, then leads on: to the battle, or back to where the mission was chosen.
class SceneController : public Screen<SceneView, SceneModel> {
public:
    SceneController();

protected:
    void initModelWithExtraParams() override;
    void initModelWithTemplateModel() override;
};

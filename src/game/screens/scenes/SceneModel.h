#pragma once

#include "engine/models/templates/KXGEChapterTemplate.h"
#include "engine/screens/ScreenModelMVC.h"

/// The cut-scenes of a chapter that belong to one moment: before a battle or after it.
class SceneModel : public ScreenModelMVC {
public:
    std::string resultType = KXGESceneTemplate::INIT;
    std::string nextScreenId;                 // after the scenes before a battle
    KXGEChapterTemplatePtr chapter;           // none when none is selected
    std::vector<KXGESceneTemplatePtr> scenes; // by their order
};

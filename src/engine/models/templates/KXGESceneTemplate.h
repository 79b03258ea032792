#pragma once

#include "engine/models/templates/KXGEDialogTemplate.h"
#include "engine/models/templates/KXGESceneTypeTemplate.h"

/// A cut-scene of a chapter.
struct KXGESceneTemplate : Object {
    static constexpr const char* INIT = "0"; // before the battle
    static constexpr const char* LOSE = "1";
    static constexpr const char* WIN = "2";

    std::string resultType;
    KXGESceneTypeTemplatePtr sceneTypeTemplate = make<KXGESceneTypeTemplate>();
    int order = 0; // also names the scene's folder
    std::vector<KXGEDialogTemplatePtr> dialogs;
    bool loop = false; // an animated scene goes on from a frame
    int loopFrame = 0;

    int positions() const { return sceneTypeTemplate->numPositions; }
    int resources() const { return sceneTypeTemplate->numResources; }
};
using KXGESceneTemplatePtr = std::shared_ptr<KXGESceneTemplate>;

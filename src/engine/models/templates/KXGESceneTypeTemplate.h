#pragma once

#include "platform/core/Core.h"

/// How a cut-scene divides the screen.
struct KXGESceneTypeTemplate : Object {
    std::string id;
    int numPositions = 1; // places for lines, from the top
    int numResources = 1; // zones, each with a picture
};
using KXGESceneTypeTemplatePtr = std::shared_ptr<KXGESceneTypeTemplate>;

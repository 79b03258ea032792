#pragma once

#include "platform/core/Core.h"

/// What a screen shows. Its controller fills it before the assets are loaded.
class ScreenModelMVC : public EventDispatcher {
public:
    std::vector<std::string> storageAssetsPaths; // of what this player's screen shows
    int resultActionId = -1;                     // what the screen that was left has done
};
using ScreenModelMVCPtr = std::shared_ptr<ScreenModelMVC>;

#pragma once

#include "engine/screens/Offer.h"
#include "platform/core/Core.h"

/// What a screen shows. Its controller fills it before the assets are loaded.
class ScreenModelMVC : public EventDispatcher {
public:
    OfferPtr offer; // what its prices rest on, read together with them; null without
    std::vector<std::string> storageAssetsPaths; // of what this player's screen shows
    int resultActionId = -1;                     // what the screen that was left has done
};
using ScreenModelMVCPtr = std::shared_ptr<ScreenModelMVC>;

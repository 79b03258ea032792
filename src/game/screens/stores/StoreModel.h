#pragma once

#include "engine/models/templates/KXGEInAppTemplate.h"
#include "engine/screens/ScreenModelMVC.h"

/// What money buys, the smallest amounts first.
class StoreModel : public ScreenModelMVC {
public:
    std::vector<KXGEInAppTemplatePtr> coins;    // the premium currency
    std::vector<KXGEInAppTemplatePtr> quarzine; // the basic one
};

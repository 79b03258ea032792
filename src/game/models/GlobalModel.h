#pragma once

#include "engine/models/KXGEGlobalModel.h"

class GlobalModel : public KXGEGlobalModel {
public:
    Value gameModes; // settings by battle mode
    Value tips;      // texts by language and kind of battle
    Value rateAppConfig;
};

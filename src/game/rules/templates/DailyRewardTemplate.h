#pragma once

#include "engine/models/templates/KXGERewardTemplate.h"

struct DailyRewardTemplate : KXGERewardTemplate {
    std::string generation; // whose players get it: "vey", "zor" or "default"
};

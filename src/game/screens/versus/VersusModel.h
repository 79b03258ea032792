#pragma once

#include "engine/models/save/KXGEEventProgressVO.h"
#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/templates/EventPVPTemplate.h"

struct VersusModel : ScreenModelMVC {
    EventPVPTemplatePtr event;
    std::string playerName;
    std::optional<int> rank;         // the back end's; none before its answer
    std::optional<int> playerPoints; // none until then
    int playerPosition = 0;          // 0 while unknown, and without points
    int costSkip = 0;
    KXGERivalPVPEventVOPtr rival; // null without one that has units
};

#pragma once

#include "engine/models/save/KXGEEventProgressVO.h"
#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/templates/EventPVPTemplate.h"

struct VersusModel : ScreenModelMVC {
    EventPVPTemplatePtr event;
    std::string playerName;
    int rank = 0; // the back end's; 0 before its answer
    int playerPoints = 0;
    int playerPosition = 0; // 0 while unknown, and without points
    int costSkip = 0;
    KXGERivalPVPEventVOPtr rival; // null without one that has units
};

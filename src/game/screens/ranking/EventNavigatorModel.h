#pragma once

#include "game/base/navigator/NavigatorModel.h"
#include "game/rules/templates/EventPVPTemplate.h"

/// A versus event, and how the player stands in it.
class EventNavigatorModel : public NavigatorModel {
public:
    EventPVPTemplatePtr event;
    std::string playerName;
    int playerPoints = 0;
    int playerPosition = 0; // 0 while unknown, and without points
};

#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/templates/EventPVPTemplate.h"

#include <optional>

/// What the card of a versus event shows.
struct VersusElementModel : Object {
    EventPVPTemplatePtr event;
    int numRivals = 0;                 // that the player has met
    std::optional<int> playerPosition; // none while unknown, and without points
    std::optional<int> numPlayers;     // none while unknown
    bool isFinished = false;
    bool isCommingSoon = false;
};
using VersusElementModelPtr = std::shared_ptr<VersusElementModel>;

struct VersusListModel : ScreenModelMVC {
    std::vector<VersusElementModelPtr> eventsPVP;
    std::string middleEvent; // the id of the one that stands out
    Value eventsInfo;        // {event's id: {"totalUsers", "userRank"}}; none before the answer
};

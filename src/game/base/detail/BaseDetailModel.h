#pragma once

#include "game/base/navigator/NavigatorModel.h"
#include "game/rules/Rosters.h"
#include "game/rules/vos/ShipVO.h"

class BaseDetailModel : public NavigatorModel {
public:
    KXGEHeroVOPtr heroVO;        // a ship on its own screen
    std::string pendingId;       // the card of a unit that waits; empty for the player's own
    KXGEHeroVOPtr recruitedHero; // for a card: the player's own unit of its template, if there is one
    bool hasEvolveCard = false;  // the next evolution is free
    bool canBeSold = false;      // the last one of a story stays; a card can always be

    bool isPending() const { return !pendingId.empty(); }
    const KXGERoster& roster() const { return rosterOf(*heroVO); }
};

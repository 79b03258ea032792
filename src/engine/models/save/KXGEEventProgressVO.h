#pragma once

#include "engine/models/save/KXGECampaignDataProgressVO.h"
#include "engine/models/templates/KXGEEventTemplate.h"
#include "engine/models/vos/KXGEHeroVO.h"

/// The rival of a versus event, at full health.
struct KXGERivalPVPEventVO : Object {
    std::string rivalUser; // the name that is shown
    std::string rivalSavegameId;
    double pointsToWin = 0;
    std::vector<KXGEHeroVOPtr> rivals;
};
using KXGERivalPVPEventVOPtr = std::shared_ptr<KXGERivalPVPEventVO>;

/// What a player has done of an event.
struct KXGEEventProgressVO : Object {
    std::string rankingKey;
    KXGEEventTemplatePtr event; // none once the data no longer has it
    KXGERivalPVPEventVOPtr rival;
    double refreshRival = std::numeric_limits<double>::quiet_NaN();
    int numRivals = 0;
    int rankingPoints = 0;
    Table rewards;                                      // by the end points of the tiers that were paid
    std::vector<KXGEChapterDataProgressVOPtr> chapters; // of an event with missions

    std::string id() const { return event ? event->id : ""; }
};
using KXGEEventProgressVOPtr = std::shared_ptr<KXGEEventProgressVO>;

#pragma once

#include "engine/models/save/KXGESaveGameVO.h"
#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/templates/EventPVPTemplate.h"
#include "game/screens/rewards/RewardRowData.h"

class RewardsGameModel : public ScreenModelMVC {
public:
    int gameMode = 0;
    std::string idCampaignSelected;
    std::string rivalName; // of a versus battle
    std::string eventId;
    EventPVPTemplatePtr eventPVP; // these two only after a versus battle
    KXGEEventProgressVOPtr eventProgress;
    std::vector<KXGERewardsVOPtr> rewards; // also those that earlier battles have left

    int currentPoints() const { return eventProgress ? eventProgress->rankingPoints : 0; }
    /// The event's first tier that wasn't reached yet, or null.
    KXGEEventPointsRewardsTemplatePtr nextTier() const;
    /// What was won, then what comes next in a versus event.
    std::vector<RewardRowDataPtr> rows() const;
    /// Those that the back end still keeps: an earlier try may have collected some.
    std::vector<std::string> pendingIds(const KXGESaveGameVO& saveGame) const;
    void collectStorageAssetsPaths();

private:
    KXGEEventPointsRewardsTemplatePtr tierOf(const KXGERewardItemVO& element) const;
};

#pragma once

#include "engine/models/save/KXGEClientDataVO.h"
#include "engine/models/save/KXGEDailyRewardProgressVO.h"
#include "engine/models/save/KXGEEventProgressVO.h"
#include "engine/models/save/KXGEPacketVO.h"
#include "engine/models/vos/KXGEItemVO.h"

/// A player's save game. All but the client data belongs to the back end and only changes with its answers.
class KXGESaveGameVO : public Object {
public:
    std::string id;
    int version = 0;
    int revision = 0; // counts all changes, whichever device has made them
    int basicCoins = 0;
    int premiumCoins = 0;
    int slots = 0; // for heroes
    Dictionary<KXGEItemVOPtr> items;
    std::vector<KXGEPacketVOPtr> packets;
    std::vector<KXGECampaignDataProgressVOPtr> campaigns;
    std::vector<KXGEEventProgressVOPtr> events;
    std::vector<KXGERewardsVOPtr> rewards; // waiting to be collected
    std::vector<std::string> trades;       // the ids of the last ones
    Dictionary<KXGETrade> deliveries;      // accepted, and missing in the client data that the back end has
    bool namesDeliveries = false;          // older back ends never do, today's from the first one on
    int savesStored = 0;                   // of the client data, by the back end
    KXGEDailyRewardProgressVOPtr dailyRewardProgress;
    KXGEClientDataVOPtr clientData = make<KXGEClientDataVO>();

    /// The back end has done its part.
    bool hasTraded(const std::string& tradeId) const { return contains(trades, tradeId); }
    /// A pack or a reward that is still to be taken.
    bool holds(std::string_view sourceId) const {
        return findBy(packets, &KXGEPacketVO::id, sourceId) || findBy(rewards, &KXGERewardsVO::id, sourceId);
    }
    std::vector<std::string> rewardsId() const { return mapped(rewards, &KXGERewardsVO::id); }
    /// In any case of letters; all of them without a type.
    std::vector<KXGERewardsVOPtr> getRewardsByType(std::string_view type) const;
    std::vector<std::string> getRewardsIdByType(std::string_view type) const;

    KXGEEventProgressVOPtr getEventProgressById(std::string_view eventId) const;
    KXGEEventProgressVOPtr getEventProgressByRankingId(std::string_view rankingId) const;
    KXGECampaignDataProgressVOPtr getCampaignProgressById(std::string_view campaignId) const;
    KXGEActProgressVOPtr getActProgressbyId(std::string_view campaignId, std::string_view actId) const;
    KXGEChapterDataProgressVOPtr getChapterProgressById(std::string_view campaignId, std::string_view actId,
                                                        std::string_view chapterId) const;
    int getNumCompletedChapter(std::string_view campaignId, std::string_view actId,
                               std::string_view chapterId) const;
    /// The act that the player has reached: the next one once every chapter of the last was won.
    KXGEActTemplatePtr getActualActByCampaignId(std::string_view campaignId) const;
    /// The chapter that the player has reached in an act.
    KXGEChapterTemplatePtr getActualChapterByActId(std::string_view actId) const;
    int getCampaignProgression() const; // chapters won
    int getEventsProgression() const;   // events taken part in

    /// -1 for an item that was never held.
    int getItemAmount(std::string_view itemID) const;
    KXGEPacketVOPtr getPacketByTemplateId(std::string_view templateId) const;
    int getAvailableSlots() const;
    /// The first selected unit that isn't at full health.
    KXGEHeroVOPtr heroTired() const;

    /// Brings what the client data tells of levels up to date, before a save.
    virtual void updateLevel();
};
using KXGESaveGameVOPtr = std::shared_ptr<KXGESaveGameVO>;

#pragma once

#include "platform/core/Core.h"

/// Where a reward comes from.
struct KXGERewardItemInfoVO {
    std::string stageKey; // the campaign or the versus event
    std::string actKey;
    std::string chapterKey;
    int numCompleted = 0;
    std::string desc;
    double reward = 0;
    std::string rankingKey;
    int rewardDay = 0;
    Value eventInfo; // an ended event's names by language, and the player's final rank
    Value eventRank;

    /// For the reasons that statistics name.
    std::string toString() const;

    static const Fields<KXGERewardItemInfoVO> FIELDS;
};

struct KXGERewardItemVO : Object {
    static constexpr const char* TYPE_HEROES = "heroes";
    static constexpr const char* TYPE_PACKETS = "packets";
    static constexpr const char* TYPE_COINS = "coins";
    static constexpr const char* TYPE_ITEMS = "items";

    std::string id;
    std::string type;
    std::string key; // a template id, or the currency
    int numElems = 0;

    bool isPremium() const { return key == "premium"; }

    static const Fields<KXGERewardItemVO> FIELDS;
};
using KXGERewardItemVOPtr = std::shared_ptr<KXGERewardItemVO>;

/// Something that the back end has granted and that waits to be collected.
class KXGERewardsVO : public Object {
public:
    static constexpr const char* DEFAULT_TYPE = "default";
    static constexpr const char* DAILY_TYPE = "dailyReward";
    static constexpr const char* CAMPAIGN_TYPE = "campaign";
    static constexpr const char* EVENT_TYPE = "event";
    static constexpr const char* EVENT_PVP_TYPE = "eventspvp";
    static constexpr const char* EVENT_FINISHED_TYPE = "eventended";

    std::string id;
    std::string type;
    KXGERewardItemInfoVO info;
    std::vector<KXGERewardItemVOPtr> rewardItems;

    void addReward(KXGERewardItemVOPtr reward) { rewardItems.push_back(std::move(reward)); }
    bool hasRewards() const { return !rewardItems.empty(); }

    std::vector<KXGERewardItemVOPtr> heroes() const { return ofType(KXGERewardItemVO::TYPE_HEROES); }
    std::vector<KXGERewardItemVOPtr> packets() const { return ofType(KXGERewardItemVO::TYPE_PACKETS); }
    std::vector<KXGERewardItemVOPtr> items() const { return ofType(KXGERewardItemVO::TYPE_ITEMS); }
    std::vector<KXGERewardItemVOPtr> coins() const;
    std::vector<KXGERewardItemVOPtr> premiunCoins() const;

private:
    std::vector<KXGERewardItemVOPtr> ofType(std::string_view itemType) const;
};
using KXGERewardsVOPtr = std::shared_ptr<KXGERewardsVO>;

#pragma once

#include "engine/models/save/KXGERewardsVO.h"
#include "engine/models/templates/KXGEEventTemplate.h"

/// One reward as the list of a won battle shows it.
struct RewardRowData : Object {
    enum ItemType {
        TYPE_UNKNOWN = -1,
        TYPE_COIN,     // the premium currency
        TYPE_QUARZINE, // the basic one
        TYPE_CHARACTER,
        TYPE_STARSHIP,
        TYPE_ITEMS,
        TYPE_EVENTPROGRESS, // no kind, but the type of the row that shows the next tier
        TYPE_PACKET
    };
    static constexpr double NONE = std::numeric_limits<double>::quiet_NaN();

    Value type; // in the save game's words, or TYPE_EVENTPROGRESS
    ItemType itemType = TYPE_UNKNOWN;
    std::string title, subtitle;
    int heroLevel = -1, heroTier = -1; // of units
    std::string itemTextureName, itemIconTextureName;
    int quantity = 0;

    // Of the points tiers of a versus event
    bool isFromEvent = false;
    int curPoints = 0; // the player's
    double initPoints = NONE, endPoints = NONE, nextReward = NONE;

    bool isNextTier() const { return type == Value(int(TYPE_EVENTPROGRESS)); }

    explicit RewardRowData(const KXGERewardItemVO& element);
    void setTier(const KXGEEventPointsRewardsTemplate& tier, const std::string& eventName, int points);
};
using RewardRowDataPtr = std::shared_ptr<RewardRowData>;

#pragma once

#include "platform/core/Core.h"

#include <array>

/// One thing that a reward gives, whoever pays it: a chapter, a day, an event or a ranking.
struct KXGERewardItemTemplate : Object {
    static constexpr const char* COIN_TYPE = "coin";
    static constexpr const char* HERO_TYPE = "hero";
    static constexpr const char* ITEM_TYPE = "item";
    static constexpr const char* PACKET_TYPE = "packet";
    static constexpr std::array TYPES{COIN_TYPE, HERO_TYPE, ITEM_TYPE, PACKET_TYPE};
    static constexpr const char* RANDOM_TYPE = "random"; // a surprise, never in the data

    std::string itemType;
    std::string itemValue; // a currency or a template id
    int amount = 0;
    bool highlights = false; // what a ranking shows as its main reward

    /// The save game has its own names for the kinds: "coins", "heroes", "items" and "packets".
    void setItemTypeFromVOType(std::string_view type);
    std::string getItemVOType() const;
};
using KXGERewardItemTemplatePtr = std::shared_ptr<KXGERewardItemTemplate>;

/// What a chapter gives for so many wins, or the streak on its so many-th day.
struct KXGERewardTemplate : Object {
    int times = 0;
    std::vector<KXGERewardItemTemplatePtr> items;
};
using KXGERewardTemplatePtr = std::shared_ptr<KXGERewardTemplate>;

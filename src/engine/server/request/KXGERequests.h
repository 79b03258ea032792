#pragma once

#include "engine/models/save/KXGETrade.h"

#include <optional>

// What the game's actions on the back end are told. Units, ships too, go by their templates' ids. What has a
// trade's id is done once, however often it is sent. What names the save game's revision is refused when
// another device has changed the save game since: the player hasn't seen that. The delivery is what the game
// still has to do once it is accepted, on every device.

struct KXGEResolveGameCampaignRequest {
    std::string savegameId, tradeId;
    std::string campaignId, actId, chapterId;
    bool isWinner = false;
    int numCompleted = 0;        // how often the chapter was won before
    std::string dailyRewardType; // none before the player has chosen a campaign
    bool noDailyReward = false;
};

struct KXGEResolveGamePVPEventRequest {
    std::string savegameId, tradeId;
    std::string eventId;
    std::string rankingKey;      // of the round that it was fought in; none for the one that runs
    std::string rivalSavegameId; // none for whoever stands there
    bool isWinner = false;
    bool giveUp = false;
    int userRes = 0, rivalRes = 0;
    std::string dailyRewardType;
    bool noDailyReward = false;
};

struct KXGEGetPVPEventRivalRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string eventId, rankingKey;
};

struct KXGEConsumeItemRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string itemId;
    int amount = 0;
};

struct KXGERefillItemRequest {
    std::string savegameId, itemId;
    int amount = 0;
    double since = 0; // when they began to grow: the same ones come once
    double now = 0;   // by the same clock
};

struct KXGEConsumePacketRequest {
    std::string savegameId, packetId;
    double date = 0; // of the cards, by the player's clock
};

struct KXGELevelUpHeroRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string heroId;
    int heroNewLevel = 0;
};

struct KXGEUpgradeHeroRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string heroId;
    int heroNewMaxLevelStretch = 0; // the highest level after the evolution
};

struct KXGESellHeroRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string heroId;
    int level = 0;
};

struct SellHeroInfo {
    std::string heroKey;
    int heroLevel = 0;
};

struct KXGESellHeroesRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::vector<SellHeroInfo> heroesInfo;
};

struct KXGEPurchaseInAppRequest {
    std::string savegameId;
    std::string inAppItemID; // the back end's name for the product, not the store's
    std::string receipt;
    std::string platform;
};

struct KXGEPurchasePacketRequest {
    std::string savegameId, tradeId;
    std::optional<int> revision;
    KXGETrade delivery;
    std::string itemId; // the pack's
};

#pragma once

#include <string>
#include <vector>

// What the game's actions on the back end are told. Units, ships too, go by their templates' ids. What has a
// trade's id is done once, however often it is sent.

struct KXGEResolveGameCampaignRequest {
    std::string savegameId, campaignId, actId, chapterId;
    bool isWinner = false;
    int numCompleted = 0;        // how often the chapter was won before
    std::string dailyRewardType; // none before the player has chosen a campaign
    bool noDailyReward = false;
};

struct KXGEResolveGamePVPEventRequest {
    std::string savegameId, eventId;
    std::string rivalSavegameId; // none for whoever stands there
    bool isWinner = false;
    bool giveUp = false;
    int userRes = 0, rivalRes = 0;
    std::string dailyRewardType;
    bool noDailyReward = false;
};

struct KXGEGetPVPEventRivalRequest {
    std::string savegameId, tradeId, eventId, rankingKey;
};

struct KXGEConsumeItemRequest {
    std::string savegameId, tradeId, itemId;
    int amount = 0;
};

struct KXGERefillItemRequest {
    std::string savegameId, itemId;
    int amount = 0;
};

struct KXGEConsumePacketRequest {
    std::string savegameId, packetId;
};

struct KXGELevelUpHeroRequest {
    std::string savegameId, tradeId, heroId;
    int heroNewLevel = 0;
};

struct KXGEUpgradeHeroRequest {
    std::string savegameId, tradeId, heroId;
    int heroNewMaxLevelStretch = 0; // the highest level after the evolution
};

struct KXGESellHeroRequest {
    std::string savegameId, tradeId, heroId;
    int level = 0;
};

struct SellHeroInfo {
    std::string heroKey;
    int heroLevel = 0;
};

struct KXGESellHeroesRequest {
    std::string savegameId, tradeId;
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
    std::string itemId; // the pack's
};

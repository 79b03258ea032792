#include "engine/server/services/KXGEGameService.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/core/Chance.h"

namespace {

// The back end wants some flags as numbers.
int oneOrZero(bool flag) {
    return flag ? 1 : 0;
}

template <class Request>
Value withDailyReward(const Request& request, const Value& params) {
    params.table()->set("noDailyReward", request.noDailyReward);
    if (!request.dailyRewardType.empty()) params.table()->set("dailyRewardType", request.dailyRewardType);
    return params;
}

}

void KXGEGameService::askForSavegame(const std::string& action, const Value& params, Callback<> onSuccess,
                                     OnError onError) {
    makeRequest(action, params, [=](const Response& response) {
        if (!response.success) return onError(response.errorCode);
        getModel<KXGESavegameModel>()->updateSavegameFromResponse(response, onSuccess,
                                                                  [onError] { onError({}); });
    });
}

void KXGEGameService::resolveGameCampaign(const KXGEResolveGameCampaignRequest& request, Callback<> onSuccess,
                                          OnError onError) {
    ask("resolveGame",
        withDailyReward(request, Value::newTable({{"savegameId", request.savegameId},
                                                  {"stageType", "campaign"},
                                                  {"campaignKey", request.campaignId},
                                                  {"actKey", request.actId},
                                                  {"chapterKey", request.chapterId},
                                                  {"isWinner", oneOrZero(request.isWinner)},
                                                  {"numCompleted", request.numCompleted}})),
        onSuccess, codeTo(onError));
}

void KXGEGameService::resolveEventPVP(const KXGEResolveGamePVPEventRequest& request, Callback<> onSuccess,
                                      OnError onError) {
    const Value params = Value::newTable({{"savegameId", request.savegameId},
                                          {"stageType", "eventspvp"},
                                          {"eventKey", request.eventId},
                                          {"isWinner", oneOrZero(request.isWinner)},
                                          {"giveUp", oneOrZero(request.giveUp)},
                                          {"userRes", request.userRes},
                                          {"rivalRes", request.rivalRes}});
    if (!request.rivalSavegameId.empty()) params.table()->set("rivalSavegameId", request.rivalSavegameId);
    ask("resolveGame", withDailyReward(request, params), onSuccess, codeTo(onError));
}

void KXGEGameService::consumePacket(const KXGEConsumePacketRequest& request, Callback<> onSuccess,
                                    OnError onError) {
    ask("consumePacket",
        Value::newTable({{"savegameId", request.savegameId}, {"packetId", request.packetId}}), onSuccess,
        codeTo(onError));
}

void KXGEGameService::sellHero(const KXGESellHeroRequest& request, Callback<> onSuccess, OnError onError) {
    ask("sellHero",
        Value::newTable({{"savegameId", request.savegameId},
                         {"tradeId", request.tradeId},
                         {"heroKey", request.heroId},
                         {"heroLevel", request.level}}),
        onSuccess, codeTo(onError));
}

void KXGEGameService::sellHeroes(const KXGESellHeroesRequest& request, Callback<> onSuccess,
                                 OnError onError) {
    const Value heroesInfo = Value::newList();
    for (const SellHeroInfo& hero : request.heroesInfo)
        heroesInfo.list()->push_back(
            Value::newTable({{"heroKey", hero.heroKey}, {"heroLevel", hero.heroLevel}}));
    ask("sellHeroes",
        Value::newTable(
            {{"savegameId", request.savegameId}, {"tradeId", request.tradeId}, {"heroesInfo", heroesInfo}}),
        onSuccess, codeTo(onError));
}

void KXGEGameService::consumeItem(const KXGEConsumeItemRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    askForSavegame("consumeItem",
                   Value::newTable({{"savegameId", request.savegameId},
                                    {"tradeId", request.tradeId},
                                    {"itemId", request.itemId},
                                    {"amount", request.amount}}),
                   onSuccess, onError);
}

void KXGEGameService::refillItem(const KXGERefillItemRequest& request, Callback<> onSuccess,
                                 OnError onError) {
    askForSavegame(
        "refillItem",
        Value::newTable(
            {{"savegameId", request.savegameId}, {"itemId", request.itemId}, {"amount", request.amount}}),
        onSuccess, onError);
}

void KXGEGameService::levelUpHero(const KXGELevelUpHeroRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    askForSavegame("levelUpHero",
                   Value::newTable({{"savegameId", request.savegameId},
                                    {"tradeId", request.tradeId},
                                    {"heroKey", request.heroId},
                                    {"heroNewLevel", request.heroNewLevel}}),
                   onSuccess, onError);
}

void KXGEGameService::upgradeHero(const KXGEUpgradeHeroRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    askForSavegame("upgradeHero",
                   Value::newTable({{"savegameId", request.savegameId},
                                    {"tradeId", request.tradeId},
                                    {"heroKey", request.heroId},
                                    {"maxLevelStretch", request.heroNewMaxLevelStretch}}),
                   onSuccess, onError);
}

void KXGEGameService::getPVPEventRival(const KXGEGetPVPEventRivalRequest& request, Callback<> onSuccess,
                                       OnError onError) {
    askForSavegame("getPVPEventRival",
                   Value::newTable({{"savegameId", request.savegameId},
                                    {"tradeId", request.tradeId},
                                    {"rankingKey", request.rankingKey},
                                    {"eventKey", request.eventId}}),
                   onSuccess, onError);
}

void KXGEGameService::getEventsInfo(const std::string& savegameId, const std::string& stageType,
                                    Callback<Value> onSuccess, OnError onError) {
    ask("getEventsInfo", Value::newTable({{"savegameId", savegameId}, {"stageType", stageType}}), onSuccess,
        codeTo(onError));
}

void KXGEGameService::getEventInfo(const std::string& savegameId, const std::string& stageType,
                                   const std::string& eventKey, Callback<Value> onSuccess, OnError onError) {
    ask("getEventInfo",
        Value::newTable({{"savegameId", savegameId}, {"stageType", stageType}, {"eventKey", eventKey}}),
        onSuccess, codeTo(onError));
}

/*
 * Turns the player's actions into tables of named parameters and sends them to the back end.
 * Actions that alter the save game go through change(), so the save game that comes back is in
 * force before onSuccess runs; the two questions about events go through ask() and give their
 * answer to the caller. Where a request has a trade's id, withTrade() adds it together with the
 * save game's id. Campaign and event fights share the action "resolveGame" and are told apart by
 * "stageType".
 */
#include "engine/server/services/KXGEGameService.h"

namespace {

// The back end wants some flags as numbers.
int oneOrZero(bool flag) {
    return flag ? 1 : 0;
}

// Writes into the caller's own table and returns the same value, so that the call can stand inside
// withTrade(). An empty reward type is left out instead of being sent as an empty text.
template <class Request>
Value withDailyReward(const Request& request, const Value& params) {
    params.table()->set("noDailyReward", request.noDailyReward);
    if (!request.dailyRewardType.empty()) params.table()->set("dailyRewardType", request.dailyRewardType);
    return params;
}

}

void KXGEGameService::resolveGameCampaign(const KXGEResolveGameCampaignRequest& request, Callback<> onSuccess,
                                          OnError onError) {
    const Value params = Value::newTable({{"stageType", "campaign"},
                                          {"campaignKey", request.campaignId},
                                          {"actKey", request.actId},
                                          {"chapterKey", request.chapterId},
                                          {"isWinner", oneOrZero(request.isWinner)},
                                          {"numCompleted", request.numCompleted}});
    // This request type has no revision or delivery, so withTrade() adds just the save game's id
    // and, unless it is empty, the trade's id.
    change("resolveGame", withTrade(request, withDailyReward(request, params)), onSuccess, onError);
}

void KXGEGameService::resolveEventPVP(const KXGEResolveGamePVPEventRequest& request, Callback<> onSuccess,
                                      OnError onError) {
    const Value params = Value::newTable({{"stageType", "eventspvp"},
                                          {"eventKey", request.eventId},
                                          {"isWinner", oneOrZero(request.isWinner)},
                                          {"giveUp", oneOrZero(request.giveUp)},
                                          {"userRes", request.userRes},
                                          {"rivalRes", request.rivalRes}});
    // Both are left out when empty: the back end then takes the round that runs now, and whoever
    // stands there as the rival.
    if (!request.rankingKey.empty()) params.table()->set("rankingKey", request.rankingKey);
    if (!request.rivalSavegameId.empty()) params.table()->set("rivalSavegameId", request.rivalSavegameId);
    change("resolveGame", withTrade(request, withDailyReward(request, params)), onSuccess, onError);
}

void KXGEGameService::consumePacket(const KXGEConsumePacketRequest& request, Callback<> onSuccess,
                                    OnError onError) {
    // The request has no trade's id, which withTrade() needs in order to compile, so the save game
    // is named here by hand.
    change("consumePacket",
           Value::newTable(
               {{"savegameId", request.savegameId}, {"packetId", request.packetId}, {"date", request.date}}),
           onSuccess, onError);
}

void KXGEGameService::sellHero(const KXGESellHeroRequest& request, Callback<> onSuccess, OnError onError) {
    change("sellHero",
           withTrade(request, Value::newTable({{"heroKey", request.heroId}, {"heroLevel", request.level}})),
           onSuccess, onError);
}

void KXGEGameService::sellHeroes(const KXGESellHeroesRequest& request, Callback<> onSuccess,
                                 OnError onError) {
    // One small table for each hero, in the order of the request. Two heroes with the same key and
    // level stay two entries, and a request without heroes sends an empty list.
    const Value heroesInfo = Value::newList();
    for (const SellHeroInfo& hero : request.heroesInfo)
        heroesInfo.list()->push_back(
            Value::newTable({{"heroKey", hero.heroKey}, {"heroLevel", hero.heroLevel}}));
    // One trade id covers the whole sale, so sending the request again doesn't sell the same
    // heroes twice.
    change("sellHeroes", withTrade(request, Value::newTable({{"heroesInfo", heroesInfo}})), onSuccess,
           onError);
}

void KXGEGameService::consumeItem(const KXGEConsumeItemRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    change("consumeItem",
           withTrade(request, Value::newTable({{"itemId", request.itemId}, {"amount", request.amount}})),
           onSuccess, onError);
}

void KXGEGameService::refillItem(const KXGERefillItemRequest& request, Callback<> onSuccess,
                                 OnError onError) {
    change("refillItem",
           Value::newTable({{"savegameId", request.savegameId},
                            {"itemId", request.itemId},
                            {"amount", request.amount},
                            {"since", request.since},
                            {"now", request.now}}),
           onSuccess, onError);
}

void KXGEGameService::levelUpHero(const KXGELevelUpHeroRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    change("levelUpHero",
           withTrade(request,
                     Value::newTable({{"heroKey", request.heroId}, {"heroNewLevel", request.heroNewLevel}})),
           onSuccess, onError);
}

void KXGEGameService::upgradeHero(const KXGEUpgradeHeroRequest& request, Callback<> onSuccess,
                                  OnError onError) {
    // What is sent is the new highest level itself, not the gain: if an evolution lifts it from 20
    // to 30, the value is 30.
    change("upgradeHero",
           withTrade(request, Value::newTable({{"heroKey", request.heroId},
                                               {"maxLevelStretch", request.heroNewMaxLevelStretch}})),
           onSuccess, onError);
}

void KXGEGameService::getPVPEventRival(const KXGEGetPVPEventRivalRequest& request, Callback<> onSuccess,
                                       OnError onError) {
    // onSuccess takes no argument: the rival arrives within the save game, which has been updated
    // by the time it is called.
    change("getPVPEventRival",
           withTrade(request,
                     Value::newTable({{"rankingKey", request.rankingKey}, {"eventKey", request.eventId}})),
           onSuccess, onError);
}

void KXGEGameService::getEventsInfo(const std::string& savegameId, const std::string& stageType,
                                    Callback<Value> onSuccess, OnError onError) {
    // A mere question, so it carries no trade's id or revision, and no save game is taken from the
    // answer here.
    ask("getEventsInfo", Value::newTable({{"savegameId", savegameId}, {"stageType", stageType}}), onSuccess,
        codeTo(onError));
}

void KXGEGameService::getEventInfo(const std::string& savegameId, const std::string& stageType,
                                   const std::string& eventKey, const std::string& rankingKey,
                                   Callback<Value> onSuccess, OnError onError) {
    ask("getEventInfo",
        Value::newTable({{"savegameId", savegameId},
                         {"stageType", stageType},
                         {"eventKey", eventKey},
                         {"rankingKey", rankingKey}}),
        onSuccess, codeTo(onError));
}

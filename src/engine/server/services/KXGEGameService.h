/*
 * Offers what the player can do in the game as calls that take a request and two callbacks. The
 * actions that change the save game report success without data, because the result is then
 * already in the save game model; the two questions about events hand over a value instead.
 * Requests are turned into parameters during the call, so the caller needn't keep them.
 */
#pragma once

#include "engine/server/request/KXGERequests.h"
#include "engine/server/services/KXGESavegameChanges.h"

/// What the player does, apart from buying.
class KXGEGameService : public KXGESavegameChanges {
public:
    // Unlike the purchases, this section is also given the client, which it must not own since the
    // client holds the service.
    KXGEGameService(ServiceRequestPtr serviceRequest, std::weak_ptr<EventDispatcher> client)
        : KXGESavegameChanges(std::move(serviceRequest), "game", std::move(client)) {}

    void resolveGameCampaign(const KXGEResolveGameCampaignRequest& request, Callback<> onSuccess,
                             OnError onError = {});
    void resolveEventPVP(const KXGEResolveGamePVPEventRequest& request, Callback<> onSuccess,
                         OnError onError = {});
    void consumePacket(const KXGEConsumePacketRequest& request, Callback<> onSuccess, OnError onError = {});
    void sellHero(const KXGESellHeroRequest& request, Callback<> onSuccess, OnError onError = {});
    void sellHeroes(const KXGESellHeroesRequest& request, Callback<> onSuccess, OnError onError = {});
    void consumeItem(const KXGEConsumeItemRequest& request, Callback<> onSuccess, OnError onError = {});
    // There is no trade's id here: a repeated request must carry the same "since" for the items to
    // come only once.
    void refillItem(const KXGERefillItemRequest& request, Callback<> onSuccess, OnError onError = {});
    void levelUpHero(const KXGELevelUpHeroRequest& request, Callback<> onSuccess, OnError onError = {});
    void upgradeHero(const KXGEUpgradeHeroRequest& request, Callback<> onSuccess, OnError onError = {});
    /// The new rival stands in the progress of the event.
    void getPVPEventRival(const KXGEGetPVPEventRivalRequest& request, Callback<> onSuccess,
                          OnError onError = {});

    /// Gives {event's id: {"totalUsers", "userRank"}}.
    void getEventsInfo(const std::string& savegameId, const std::string& stageType, Callback<Value> onSuccess,
                       OnError onError = {});
    /// Gives {"userRank"}.
    void getEventInfo(const std::string& savegameId, const std::string& stageType,
                      const std::string& eventKey, const std::string& rankingKey, Callback<Value> onSuccess,
                      OnError onError = {});
};

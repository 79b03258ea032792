#pragma once

#include "engine/server/request/KXGERequests.h"
#include "kestrova/services/BaseService.h"

/// The actions that change what the player owns. Failures carry the back end's code.
class KXGEGameService : public BaseService {
public:
    using OnError = Callback<std::string>;

    KXGEGameService(ServiceRequestPtr serviceRequest, std::weak_ptr<EventDispatcher> client)
        : BaseService(std::move(serviceRequest), "game", std::move(client)) {}

    // These answer without a save game: the next save brings what has changed.
    void resolveGameCampaign(const KXGEResolveGameCampaignRequest& request, Callback<> onSuccess,
                             OnError onError = {});
    void resolveEventPVP(const KXGEResolveGamePVPEventRequest& request, Callback<> onSuccess,
                         OnError onError = {});
    void consumePacket(const KXGEConsumePacketRequest& request, Callback<> onSuccess, OnError onError = {});
    void sellHero(const KXGESellHeroRequest& request, Callback<> onSuccess, OnError onError = {});
    void sellHeroes(const KXGESellHeroesRequest& request, Callback<> onSuccess, OnError onError = {});

    // These have put the answer's save game in force before they report success. A save game that can't be
    // stored is a failure with an empty code.
    void consumeItem(const KXGEConsumeItemRequest& request, Callback<> onSuccess, OnError onError = {});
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
                      const std::string& eventKey, Callback<Value> onSuccess, OnError onError = {});

private:
    void askForSavegame(const std::string& action, const Value& params, Callback<> onSuccess,
                        OnError onError);
};

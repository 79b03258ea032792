/*
 * Sends purchases to the back end, store receipts as well as packs, and lets change() store the
 * save game that results.
 */
#pragma once

#include "engine/server/request/KXGERequests.h"
#include "engine/server/services/KXGESavegameChanges.h"

/// What the player buys, with money or with the game's currencies.
class KXGEPurchaseService : public KXGESavegameChanges {
public:
    explicit KXGEPurchaseService(ServiceRequestPtr serviceRequest)
        : KXGESavegameChanges(std::move(serviceRequest), "purchases") {}

    /// Registers the store's receipt.
    void purchaseInApp(const KXGEPurchaseInAppRequest& request, Callback<> onSuccess, OnError onError) {
        // A receipt goes without a trade's id, revision or delivery, as its request type has none
        // of them.
        change("purchaseInApp",
               Value::newTable({{"savegameId", request.savegameId},
                                {"inAppId", request.inAppItemID},
                                {"receipt", request.receipt},
                                {"platform", request.platform}}),
               onSuccess, onError);
    }
    void purchasePacket(const KXGEPurchasePacketRequest& request, Callback<> onSuccess,
                        OnError onError = {}) {
        // The pack's id travels as "keyItem"; the trade's id from withTrade() keeps a repeated
        // request from buying it twice.
        change("purchase", withTrade(request, Value::newTable({{"keyItem", request.itemId}})), onSuccess,
               onError);
    }
};

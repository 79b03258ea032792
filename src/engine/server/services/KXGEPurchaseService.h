#pragma once

#include "engine/server/request/KXGERequests.h"
#include "kestrova/services/BaseService.h"

/// What the player buys, with money or with the game's currencies. The next save brings the goods.
class KXGEPurchaseService : public BaseService {
public:
    explicit KXGEPurchaseService(ServiceRequestPtr serviceRequest)
        : BaseService(std::move(serviceRequest), "purchases") {}

    /// Registers the store's receipt.
    void purchaseInApp(const KXGEPurchaseInAppRequest& request, Callback<> onSuccess,
                       Callback<std::string> onError) {
        ask("purchaseInApp",
            Value::newTable({{"savegameId", request.savegameId},
                             {"inAppId", request.inAppItemID},
                             {"receipt", request.receipt},
                             {"platform", request.platform}}),
            onSuccess, codeTo(onError));
    }
    void purchasePacket(const KXGEPurchasePacketRequest& request, Callback<> onSuccess,
                        Callback<std::string> onError = {}) {
        ask("purchase",
            Value::newTable({{"savegameId", request.savegameId},
                             {"tradeId", request.tradeId},
                             {"keyItem", request.itemId}}),
            onSuccess, codeTo(onError));
    }
};

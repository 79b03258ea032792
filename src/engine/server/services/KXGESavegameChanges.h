#pragma once

#include "kestrova/services/BaseService.h"

/// A section whose actions change the player's save game. What the back end accepts, it answers with the save
/// game that has come of it; that is in force before success is reported. Failures carry the back end's code,
/// or none when the save game can't be stored.
class KXGESavegameChanges : public BaseService {
public:
    using OnError = Callback<std::string>;
    using BaseService::BaseService;

protected:
    void change(const std::string& action, const Value& params, Callback<> onSuccess, OnError onError);

    /// Names the save game, and what makes a trade of the request.
    template <class Request>
    static Value withTrade(const Request& request, const Value& params) {
        params.table()->set("savegameId", request.savegameId);
        if (!request.tradeId.empty()) params.table()->set("tradeId", request.tradeId);
        if constexpr (requires { request.revision; }) {
            if (request.revision) params.table()->set("revision", *request.revision);
            if (request.delivery.isForUnits()) params.table()->set("delivery", toValue(request.delivery));
        }
        return params;
    }
};

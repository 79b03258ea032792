#pragma once

#include "kestrova/services/BaseService.h"

/// Save games. The answers are documents as the back end has them.
class Savegame : public BaseService {
public:
    explicit Savegame(ServiceRequestPtr serviceRequest)
        : BaseService(std::move(serviceRequest), "savegames") {}

    void create(Callback<Value> onSuccess, Callback<Response> onError = {}) {
        ask("createSavegame", {}, onSuccess, onError);
    }
    /// All of the user's.
    void list(Callback<Value> onSuccess, Callback<Response> onError = {}) {
        ask("list", {}, onSuccess, onError);
    }
    /// Without one it is an error.
    void last(Callback<Value> onSuccess, Callback<Response> onError = {}) {
        makeRequest("list", {}, [=](const Response& response) {
            const Value& all = response.rawData["success"];
            response.success&& all.isList() && all.size() > 0 ? onSuccess(all.at(all.size() - 1))
                                                              : onError(response);
        });
    }
    void load(const std::string& id, Callback<Value> onSuccess, Callback<Response> onError = {}) {
        ask("get", Value::newTable({{"savegameId", id}}), onSuccess, onError);
    }
    /// Only the document's client data is sent, and the revision that they go back to, where the back end
    /// counts them. Open trades are those whose answers nobody waits for any more: the back end refuses them
    /// from now on, unless they have been made.
    void save(const std::string& id, const Value& savegame, const std::vector<std::string>& openTrades,
              Callback<Value> onSuccess, Callback<Response> onError = {}) {
        const Value clientData = Value::newTable({{"clientData", savegame["clientData"]}});
        const Value params = Value::newTable(
            {{"savegameId", id}, {"savegame", clientData}, {"openTrades", toValue(openTrades)}});
        if (!savegame["revision"].isNone()) params.table()->set("revision", savegame["revision"]);
        ask("save", params, onSuccess, onError);
    }
    /// Gives the whole answer, as the save-game model takes it. Cards among them get this date.
    void consumeRewards(const std::string& savegameId, const std::vector<std::string>& rewardsIds,
                        double date, Callback<Response> onSuccess, Callback<Response> onError = {}) {
        makeRequest(
            "consumeRewards",
            Value::newTable({{"savegameId", savegameId}, {"rewards", toValue(rewardsIds)}, {"date", date}}),
            [=](const Response& response) { (response.success ? onSuccess : onError)(response); });
    }
};
using SavegamePtr = std::shared_ptr<Savegame>;

/*
 * Sends presents between friends and fetches those that wait. Each request names the kind of
 * account, because the friends' ids are sent without it. Answers go to a single callback, whether
 * they are successes or refusals; list() and consume() share withItems(), which takes the gifts
 * and their number out of the answer.
 */
#pragma once

#include "kestrova/services/BaseService.h"

/// Presents among friends of one kind of account.
class Gifts : public BaseService {
public:
    using Friends = std::vector<std::string>;
    using OnItems = Callback<Response, Value, int>; // the gifts, and how many there are

    explicit Gifts(ServiceRequestPtr serviceRequest) : BaseService(std::move(serviceRequest), "gifts") {}

    void save(const std::string& typeaccount, const std::string& friendId, const Value& gift,
              Callback<Response> callback = {}) {
        makeRequest("save",
                    Value::newTable({{"typeaccount", typeaccount}, {"user", friendId}, {"gift", gift}}),
                    callback);
    }
    void list(const std::string& typeaccount, OnItems callback) {
        makeRequest("list", Value::newTable({{"typeaccount", typeaccount}}), withItems(callback));
    }
    /// Those of the friends who may be given something again.
    void recipients(const std::string& typeaccount, const Friends& friendsIds, double timeout,
                    Callback<Response> callback) {
        // The choice is made by the back end: the timeout is sent as given, and the whole answer
        // goes to the caller, who has to take the friends out of it.
        makeRequest(
            "getrecipients",
            Value::newTable(
                {{"typeaccount", typeaccount}, {"friends", toValue(friendsIds)}, {"timeout", timeout}}),
            callback);
    }
    void consume(const std::string& typeaccount, const Friends& friendsIds, OnItems callback) {
        makeRequest("consume",
                    Value::newTable({{"typeaccount", typeaccount}, {"friends", toValue(friendsIds)}}),
                    withItems(callback));
    }

private:
    // Turns a callback for gifts into one for plain answers. It runs after a refusal as well, so
    // the Response comes first and tells whether the other two mean anything.
    static Callback<Response> withItems(const OnItems& callback) {
        return [callback](const Response& response) {
            callback(response, response.rawData["items"], toInteger(response.rawData["numitems"]));
        };
    }
};

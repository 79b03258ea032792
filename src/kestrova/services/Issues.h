/*
 * Sends players' reports and fetches the user's issue data. Neither method separates refusals from
 * successes, so callers have to check the Response.
 */
#pragma once

#include "kestrova/services/BaseService.h"

/// What players report to the game's makers.
class Issues : public BaseService {
public:
    explicit Issues(ServiceRequestPtr serviceRequest) : BaseService(std::move(serviceRequest), "issues") {}

    void sendIncident(const std::string& userId, const std::string& platform, const std::string& email,
                      const std::string& message, Callback<Response> callback) {
        makeRequest(
            "sendincident",
            Value::newTable(
                {{"user_id", userId}, {"platform", platform}, {"email", email}, {"message", message}}),
            callback);
    }
    void consume(Callback<Response, Value> callback) {
        // The request has no parameters. What the answer holds under "instance" is passed on
        // unchecked, next to the Response that tells whether it counts.
        makeRequest("consume", {}, [callback](const Response& response) {
            callback(response, response.rawData["instance"]);
        });
    }
};

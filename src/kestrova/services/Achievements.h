/*
 * Reads and stores a player's achievements on the back end. Unlike sections that use ask(), it
 * hands over refusals through the same callback as successes, so callers have to look at the
 * Response before they use the list or the count.
 */
#pragma once

#include "kestrova/services/BaseService.h"

/// Answers come with what they carry, which is empty after a failure.
class Achievements : public BaseService {
public:
    explicit Achievements(ServiceRequestPtr serviceRequest)
        : BaseService(std::move(serviceRequest), "archievements") {}

    void list(const Value& options, Callback<Response, Value> callback) {
        makeRequest("list", options, [callback](const Response& response) {
            callback(response, response.rawData["achievements"]);
        });
    }
    /// Also gives how many there are.
    void stream(const Value& options, Callback<Response, Value, int> callback) {
        makeRequest("stream", options, [callback](const Response& response) {
            callback(response, response.rawData["achievements"],
                     toInteger(response.rawData["numachievements"]));
        });
    }
    // The answer is passed on untouched, refusals too, so onSaveComplete alone doesn't mean that
    // the achievement was stored.
    void save(const Value& achievement, Callback<Response> onSaveComplete) {
        makeRequest("save", achievement, onSaveComplete);
    }
};

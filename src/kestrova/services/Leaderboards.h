/*
 * Asks for one page of a ranking, together with the user's own place. The caller fills a
 * LeaderboardsRequest, whose fields are sent under their own names, and the one answer is split
 * into its two parts.
 */
#pragma once

#include "kestrova/services/BaseService.h"

struct LeaderboardsRequest {
    std::string rankingKey;
    // Both are sent even when they were left at 0, so the back end decides what that means.
    unsigned numElems = 0, page = 0;
    std::string typeAccount;
    std::vector<std::string> users;
};

class Leaderboards : public BaseService {
public:
    explicit Leaderboards(ServiceRequestPtr serviceRequest)
        : BaseService(std::move(serviceRequest), "leaderboards") {}

    /// Gives the ranking and the user's own place in it.
    void getRanking(const LeaderboardsRequest& request, Callback<Value, Value> onSuccess,
                    Callback<> onError = {}) {
        // onError takes no arguments, so the reason for a refusal doesn't reach the caller.
        ask(
            "ranking",
            Value::newTable({{"rankingKey", request.rankingKey},
                             {"numElems", request.numElems},
                             {"page", request.page},
                             {"typeAccount", request.typeAccount},
                             {"users", toValue(request.users)}}),
            [onSuccess](const Value& result) { onSuccess(result["ranking"], result["userRanking"]); },
            onError);
    }
};

/*
 * Asks for an event's ranking and turns the answer into an object that also knows the player's
 * displayed name. An answer that yields no ranking is reported as a failure.
 */
#include "engine/server/services/KXGERankingService.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"

void KXGERankingService::getRankingWithTarget(const std::string& stageType, const std::string& savegameId,
                                              const std::string& eventKey, const std::string& rankingKey,
                                              int numElemsRanking, int numElemsTarget,
                                              std::optional<int> numElemsTop,
                                              Callback<KXGERankingWithTargetVOPtr> onSuccess,
                                              Callback<std::string> onError) {
    const Value params = Value::newTable({{"stageType", stageType},
                                          {"savegameId", savegameId},
                                          {"eventKey", eventKey},
                                          {"rankingKey", rankingKey},
                                          {"numElemsRanking", numElemsRanking},
                                          {"numElemsTarget", numElemsTarget}});
    // Not set and zero differ: without a value the parameter is missing, while a 0 is still sent.
    if (numElemsTop) params.table()->set("numElemsTop", *numElemsTop);
    ask(
        "rankingWithTarget", params,
        [=](const Value& answer) {
            // Read when the answer arrives, not when the question is asked. Without a user the
            // name is empty.
            const UserDataPtr user = getModel<KXGESavegameModel>()->currentUser;
            const auto ranking =
                KXGERankingWithTargetVO::fromAnswer(answer, user ? user->displayName() : std::string());
            // No ranking came of the answer, and the back end gave no error code, so the error is
            // empty.
            ranking ? onSuccess(ranking) : onError({});
        },
        codeTo(onError));
}

#pragma once

#include "platform/core/Core.h"

/// The battle in progress. It is stored, so that one which was left by closing the game can be resolved.
struct KXGECurrentMatch : Object {
    std::string gameMode; // a KXGEGameMode, or none
    std::string campaignId;
    std::string actId;
    std::string chapterId;
    std::string eventId;
    // In a versus event, once the battle has ended
    std::string rankingKey; // of the round that it was fought in
    std::string rivalSavegameId;
    std::vector<std::string> selectedHeroIds; // whom the battle costs health
    std::string result;                       // a KXGEGameResult
    std::string tradeId;                      // of the result: it counts once, however often it is told
    int numCompleted = 0;                     // how often the player had won the mission before this result

    static const Fields<KXGECurrentMatch> FIELDS;
};
using KXGECurrentMatchPtr = std::shared_ptr<KXGECurrentMatch>;

#pragma once

#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "engine/screens/ScreenModelMVC.h"
#include "platform/controls/ListCollection.h"

/// A player in a ranking.
struct RankingRow : Object {
    int pos = 0;
    std::string player;
    double points = 0;
    bool isCurrentUser = false;
    double alpha = 0; // 1 once it has appeared
};

/// A page of the ranking.
class RankingModel : public ScreenModelMVC {
public:
    std::string eventName;
    const char* subtitle = ""; // its key
    controls::ListCollectionPtr rows = make<controls::ListCollection>();
    int firstRow = 0; // on top when the page opens

    /// Only those with points. The player's own row is the one that carries the present name.
    void addUsers(const KXGERankingScores& users, const KXGERankingScoreVOPtr& ownRow);
    /// The page opens there, with a few of those before the player.
    void startAtPlayer();
};

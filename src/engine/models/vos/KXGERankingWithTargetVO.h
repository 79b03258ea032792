#pragma once

#include "platform/core/Core.h"

/// A row of a ranking.
struct KXGERankingScoreVO : Object {
    std::string user;
    double points = 0;
    double rank = 0; // 1 is the top
    bool isCurrentUser = false;
};
using KXGERankingScoreVOPtr = std::shared_ptr<KXGERankingScoreVO>;
using KXGERankingScores = std::vector<KXGERankingScoreVOPtr>;

/// The back end's answer to the question for a ranking: the player's own row and those around it, another
/// group of rows and, when they were asked for, the top ones.
class KXGERankingWithTargetVO : public Object {
public:
    struct ActualRanking {
        KXGERankingScoreVOPtr userRanking;
        KXGERankingScores ranking;
    };

    /// None for an answer without the player's own row, which then carries the player's present name.
    static std::shared_ptr<KXGERankingWithTargetVO> fromAnswer(const Value& answer,
                                                               const std::string& userName);

    ActualRanking actualRanking;
    KXGERankingScores rankingTarget;
    KXGERankingScores topRanking;

    /// Compares the names that are shown.
    bool userIsInTarget() const;
};
using KXGERankingWithTargetVOPtr = std::shared_ptr<KXGERankingWithTargetVO>;

/*
 * Builds a ranking from the back end's answer by copying each row's fields by name into a score
 * object. The player's own row decides whether there is a ranking at all, and its name is later
 * looked for among the target rows.
 */
#include "engine/models/vos/KXGERankingWithTargetVO.h"

namespace {

const Fields<KXGERankingScoreVO> SCORE{
    {"user", &KXGERankingScoreVO::user},
    {"points", &KXGERankingScoreVO::points},
    {"rank", &KXGERankingScoreVO::rank},
    {"isCurrentUser", &KXGERankingScoreVO::isCurrentUser},
};

KXGERankingScoreVOPtr readScore(const Value& row) {
    const auto score = make<KXGERankingScoreVO>();
    SCORE.assign(*score, row);
    return score;
}

KXGERankingScores readScores(const Value& rows) {
    KXGERankingScores scores;
    rows.forEach([&](const std::string&, const Value& row) { scores.push_back(readScore(row)); });
    return scores;
}

}

KXGERankingWithTargetVOPtr KXGERankingWithTargetVO::fromAnswer(const Value& answer,
                                                               const std::string& userName) {
    const Value& actual = answer["actualRanking"];
    // Every ranking returned from here therefore has a userRanking, which userIsInTarget() reads
    // without a check.
    if (!actual["userRanking"].isTable()) return nullptr;
    const auto ranking = make<KXGERankingWithTargetVO>();
    ranking->actualRanking = {readScore(actual["userRanking"]), readScores(actual["ranking"])};
    // Replaces the name read from the row, so userIsInTarget() compares this one.
    ranking->actualRanking.userRanking->user = userName;
    ranking->rankingTarget = readScores(answer["rankingTarget"]);
    ranking->topRanking = readScores(answer["topRanking"]);
    return ranking;
}

bool KXGERankingWithTargetVO::userIsInTarget() const {
    return findBy(rankingTarget, &KXGERankingScoreVO::user, actualRanking.userRanking->user) != nullptr;
}

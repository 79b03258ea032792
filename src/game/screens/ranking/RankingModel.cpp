/*
 * Turns scores into rows and finds the row to open at.
 */
#include "game/screens/ranking/RankingModel.h"

void RankingModel::addUsers(const KXGERankingScores& users, const KXGERankingScoreVOPtr& ownRow) {
    for (const auto& listed : users) {
        // For the player, rank, name and points are taken from ownRow; the listed entry just marks
        // the place.
        const auto& user = listed->isCurrentUser ? ownRow : listed;
        if (user->points <= 0) continue;
        const auto row = make<RankingRow>();
        row->pos = toInteger(user->rank);
        row->player = user->user;
        row->points = user->points;
        row->isCurrentUser = listed->isCurrentUser;
        rows->add(row);
    }
}

void RankingModel::startAtPlayer() {
    constexpr int ROWS_BEFORE = 5;
    // Index 12 gives 7, index 3 gives 0. If the player isn't listed, firstRow stays unchanged.
    for (std::size_t i = 0; i < rows->size(); ++i)
        if (rows->at(i).object<RankingRow>()->isCurrentUser) firstRow = std::max(0, int(i) - ROWS_BEFORE);
}

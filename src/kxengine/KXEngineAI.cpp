/*
 * Scores the legal moves of a board and hands back one of them according to the difficulty. Picks
 * by worth go through setValues, which refuses an empty list and rewrites the value of each move;
 * the random pick skips the scoring. The result is a reference into the caller's list, so it holds
 * only while that list stays unchanged.
 */
#include "kxengine/KXEngineAI.h"

#include "kxengine/KXGlobalModel.h"
#include "platform/core/Chance.h"

namespace {

void requireMoves(const KXMoves& moves) {
    if (moves.empty()) throw Error("No hay movimientos disponibles para la IA, compi!!!");
}

}

const KXMove& KXEngineAI::pickMoveForGrid(KXMoves& moves) {
    if (difficultyLevel == KXEngineAILevels::TRIVIAL) return pickWorstMoveFromGrid(moves);
    const auto& chances = KXGlobalModel::instance().difficultyChances;
    if (difficultyLevel < 0 || static_cast<std::size_t>(difficultyLevel) >= chances.size())
        return pickBestMoveFromGrid(moves);

    // The index of the first threshold not below the draw is the rank. With {0, 0.25, 1} a draw of
    // 0.2 gives rank 1, the second best, and 0.6 gives rank 2. A draw above every threshold takes
    // the last rank.
    const auto& row = chances[static_cast<std::size_t>(difficultyLevel)];
    const double drawn = randomReal();
    const auto reached = std::ranges::find_if(row, [&](double threshold) { return threshold >= drawn; });
    const auto rank = std::min(reached - row.begin(), static_cast<std::ptrdiff_t>(row.size()) - 1);
    return pickSelectedMoveForGrid(moves, static_cast<std::size_t>(std::max<std::ptrdiff_t>(rank, 0)));
}

const KXMove& KXEngineAI::pickBestMoveFromGrid(KXMoves& moves) {
    setValues(moves);
    return *std::ranges::max_element(moves, {}, &KXMove::value);
}

const KXMove& KXEngineAI::pickWorstMoveFromGrid(KXMoves& moves) {
    setValues(moves);
    return *std::ranges::min_element(moves, {}, &KXMove::value);
}

const KXMove& KXEngineAI::pickSelectedMoveForGrid(KXMoves& moves, std::size_t selectedIndex) {
    setValues(moves);
    // Sorting pointers leaves the caller's list in its order; moves of equal value keep that order
    // too.
    std::vector<const KXMove*> sorted;
    for (const KXMove& move : moves)
        sorted.push_back(&move);
    std::ranges::stable_sort(sorted, std::ranges::greater(), [](const KXMove* move) { return move->value; });
    return *sorted[std::min(selectedIndex, sorted.size() - 1)];
}

const KXMove& KXEngineAI::pickRandomMoveFromGrid(const KXMoves& moves) {
    requireMoves(moves);
    return moves[static_cast<std::size_t>(randomInteger(0, static_cast<int>(moves.size()) - 1))];
}

void KXEngineAI::setValueForMove(KXMove& move) const {
    const auto& labels = KXGlobalModel::instance().gemsLabels;
    move.value = 0;
    for (const KXMatchPtr& match : move.matches) {
        const auto label = static_cast<std::size_t>(std::ranges::find(labels, match->type) - labels.begin());
        // A label the board doesn't know yields labels.size() and adds nothing.
        if (label >= labels.size() || label >= valueForType.size()) continue;
        const int size = match->numGemsMatched();
        // With the default worth and factors a match of 3 adds 3, and one of 5 adds 1 * 5 * 3 =
        // 15.
        move.value += toInteger(valueForType[label] * size * criticFactor[std::to_string(size)]);
    }
}

void KXEngineAI::setValues(KXMoves& moves) const {
    requireMoves(moves);
    for (KXMove& move : moves)
        setValueForMove(move);
}

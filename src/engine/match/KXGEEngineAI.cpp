/*
 * Picks the computer player's move out of those that the board offers. The two lowest levels go
 * straight to the worst or a random move. From NORMAL to VERY_HARD a table of wishes is tried
 * first, and only when no move meets one does the level choose between a random and the best move.
 */
#include "engine/match/KXGEEngineAI.h"

#include "platform/core/Chance.h"

using namespace KXEngineAILevels;

namespace {

/// What a move may hold, the best first, and from which level on it is seen.
struct Preference {
    int level;
    bool (*isMet)(const KXMatch& match);
};

// The order decides, not the number of wishes met. NORMAL skips the two HARD rows and starts with
// the match for both directions.
constexpr Preference PREFERENCES[] = {
    {HARD, [](const KXMatch& match) { return match.numGemsMatched() >= 5; }},
    {HARD, [](const KXMatch& match) { return match.metaType == KXMatch::TYPE_SPECIAL; }},
    {NORMAL, [](const KXMatch& match) { return match.metaType == KXMatch::TYPE_SPECIAL_HOR_AND_VER; }},
    {NORMAL,
     [](const KXMatch& match) {
         return match.metaType == KXMatch::TYPE_SPECIAL_HOR || match.metaType == KXMatch::TYPE_SPECIAL_VER;
     }},
};

}

const Dictionary<double> KXGEEngineAI::TRIVIAL_CRITIC_FACTOR = {{"3", 1}, {"4", 1}, {"5", 1}};
const Dictionary<double> KXGEEngineAI::EASY_CRITIC_FACTOR = {{"3", 1}, {"4", 2}, {"5", 1}};

const KXMove& KXGEEngineAI::pickMoveForGrid(KXMoves& moves) {
    if (difficultyLevel == TRIVIAL) return pickWorstMoveFromGrid(moves);
    if (difficultyLevel == EASY) return pickRandomMoveFromGrid(moves);
    if (difficultyLevel >= NORMAL && difficultyLevel <= VERY_HARD)
        if (const KXMove* special = pickSpecialMoves(moves)) return *special;
    // A number is drawn only on HARD: below the chance the best move is played, otherwise a random
    // one. Other levels than NORMAL that get here take the best.
    const bool isAtRandom = difficultyLevel == NORMAL ||
                            (difficultyLevel == HARD && randomReal() >= CHANCE_OF_BEST_IN_NORMAL_DIFF);
    return isAtRandom ? pickRandomMoveFromGrid(moves) : pickBestMoveFromGrid(moves);
}

const KXMove* KXGEEngineAI::pickSpecialMoves(const KXMoves& moves) {
    for (const Preference& preference : PREFERENCES) {
        if (difficultyLevel < preference.level) continue;
        std::vector<const KXMove*> preferred;
        for (const KXMove& move : moves)
            if (std::ranges::any_of(move.matches,
                                    [&](const KXMatchPtr& match) { return preference.isMet(*match); }))
                preferred.push_back(&move);
        // Equals are drawn by lot; three preferred moves give an index from 0 to 2.
        if (!preferred.empty())
            return preferred[static_cast<std::size_t>(
                randomInteger(0, static_cast<int>(preferred.size()) - 1))];
    }
    return nullptr;
}

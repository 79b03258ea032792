#pragma once

#include "kxengine/KXEngineAI.h"

/// The game's computer player. The better it is, the more it likes matches of five and line gems.
class KXGEEngineAI : public KXEngineAI {
public:
    static const Dictionary<double> TRIVIAL_CRITIC_FACTOR, EASY_CRITIC_FACTOR;

    const KXMove& pickMoveForGrid(KXMoves& moves) override;

protected:
    /// A move that the level prefers to all others, or null.
    const KXMove* pickSpecialMoves(const KXMoves& moves);
};

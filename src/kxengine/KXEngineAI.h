#pragma once

#include "kxengine/KXEngineAILevels.h"
#include "kxengine/KXMove.h"
#include "platform/core/Core.h"
#include "platform/core/Dictionary.h"

/// The computer player: picks one of the board's legal moves. No pick takes an empty list.
class KXEngineAI : public Object {
public:
    /// The worth of each label, in the order of the board's labels.
    std::vector<double> valueForType = std::vector<double>(13, 1);
    /// Match sizes to factors. A size that is not there is worth nothing.
    Dictionary<double> criticFactor = {{"3", 1}, {"4", 1}, {"5", 3}};
    int difficultyLevel = KXEngineAILevels::EASY;

    virtual const KXMove& pickMoveForGrid(KXMoves& moves);

    const KXMove& pickBestMoveFromGrid(KXMoves& moves);
    const KXMove& pickWorstMoveFromGrid(KXMoves& moves);
    /// The n-th best, counted from 0, or the last there is.
    const KXMove& pickSelectedMoveForGrid(KXMoves& moves, std::size_t selectedIndex);
    const KXMove& pickRandomMoveFromGrid(const KXMoves& moves);

    virtual void setValueForMove(KXMove& move) const;

private:
    void setValues(KXMoves& moves) const;
};

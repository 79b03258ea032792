#pragma once

#include "engine/match/KXGEEngineAI.h"

/// The computer player of battles of ships. What a gem is worth stands in the game's data.
class EngineAIStarship : public KXGEEngineAI {
public:
    EngineAIStarship() { resetValueForTypeDic(); }

    Dictionary<double> valueForTypeDic; // of one gem, by label
    /// Every label is worth the same.
    void resetValueForTypeDic();

    void setValueForMove(KXMove& move) const override;
};

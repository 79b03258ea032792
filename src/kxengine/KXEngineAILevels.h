/*
 * Numbers the difficulty levels from 0, so that each can index its row of default chances.
 */
#pragma once

#include <vector>

namespace KXEngineAILevels {

inline constexpr int TRIVIAL = 0, EASY = 1, NORMAL = 2, HARD = 3, VERY_HARD = 4;
inline constexpr double CHANCE_OF_BEST_IN_NORMAL_DIFF = 0.5;
inline const std::vector<std::vector<double>> DEFAULT_DIFFICULTY_CHANCES = {
    {0, 0, 0}, {0, 0.25, 1}, {0.25, 0.75, 1}, {0.75, 1, 1}, {1, 0, 0}};

}

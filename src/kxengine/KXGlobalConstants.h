/*
 * Gathers the default settings of a board: asset names, gem labels, animation times and the grid's
 * measures. They depend on one another in places, so change them with the code that combines them
 * in mind.
 */
#pragma once

#include "kxengine/Cell.h"
#include "platform/core/Geometry.h"

#include <string>
#include <vector>

/// What a board is like until a screen sets it up otherwise. Times are seconds.
namespace KXGlobalConstants {

inline const std::string ATLAS_GEMS_PATH = "assets/pictures/";
inline const std::string ATLAS_GEMS_NAME = "gems";
inline const std::string GEMS_PARTICLE_SYSTEM_NAME = "particle";
inline const std::string GEMS_EFFECT_LABEL = "effect";
inline const std::string GEMS_SPECIAL_LABEL = "special";
// The order matters where these serve as the board's labels: the computer player finds the worth
// of a label by its index, 0 for \"red\".
inline const std::vector<std::string> GEMS_LABELS = {"red",  "black", "yellow", "green",
                                                     "blue", "pink",  "ball",   "effect"};

inline constexpr double GEMS_TRANSITIONS_TIME = 0.3;
inline constexpr double GEMS_DESTRUCTION_TIME = 0.5;
// Equal to the destruction time, so the refill begins about when the old gems have faded.
inline constexpr double GEMS_REGENERATION_TIME = 0.5;
inline constexpr double GEMS_FALL_TIME = 0.3;
inline constexpr double GEMS_DESTRUCTION_SCALE = 0.5;
// New gems start invisible and fade in as they fall.
inline constexpr double GEMS_INIT_ALPHA = 0;
inline constexpr double MAX_TIME_TO_SUGGEST_MATCH = 5;
inline constexpr int GRID_AI_MOVE_WAITTING_TIME = 500; // milliseconds

inline constexpr int GRID_GEM_PADDING = 0;
inline constexpr int GRID_NUM_GEM_TYPES = 6;
inline constexpr int GRID_MIN_MATCH_SIZE = 3;
inline constexpr core::Point GRID_SIZE{590, 590};
inline constexpr core::Point GRID_POS{65, 400};
inline constexpr Cell GRID_NUM_GEMS{8, 8};

}

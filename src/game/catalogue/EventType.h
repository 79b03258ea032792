#pragma once

/// What a battle's parts report. All bubble.
namespace EventType {

inline constexpr auto POWER_TRIGGERED = "power_triggered"; // data: the HeroPowerDAO that the player launches
inline constexpr auto FORCE_GAME_FINISHED = "onForceGameFinished"; // the player leaves
inline constexpr auto POWER_APPLIED = "power_applied";
inline constexpr auto HERO_RIVAL_TOUCH = "hero_rival_touch";
inline constexpr auto DESTROY_ROW_COLUM = "destroy_row_column";
inline constexpr auto APPEARS_GEMS_ON_BOARD = "appears_gems_on_board"; // a new set, after a reset
inline constexpr auto GENERATED_SPECIAL_GEM = "generated_special_gem";

}

#pragma once

/// What a board reports. All bubble but RESOURCES_LOADED and RECHECK_FOR_MATCHES_COMPLETE.
namespace KXEventTypes {

inline constexpr auto EVENT_DESTROYED = "EVENT_DESTROYED";
inline constexpr auto RESOURCES_LOADED = "RESOURCES_LOADED";
inline constexpr auto GEMS_MATCHED = "GEMS_MATCHED";     // data: the KXPlay
inline constexpr auto GEM_SELECTED = "GEM_SELECTED";     // data: the gem
inline constexpr auto GEM_DESELECTED = "GEM_DESELECTED"; // the one that was picked for a swap is given up
inline constexpr auto TURN_FINISHED = "TURN_FINISHED";
inline constexpr auto TURN_CHANGED = "TURN_CHANGED";
inline constexpr auto MOVE_ENABLED = "MOVE_ENABLED";           // the board is ready for the player's move
inline constexpr auto GEMS_INTERCHANGED = "GEMS_INTERCHANGED"; // data: list of both gems
inline constexpr auto GEMS_INTERCHANGED_WRONG = "GEMS_INTERCHANGED_WRONG"; // data: list of both gems
inline constexpr auto COUNTER_FINISHED = "COUNTER_FINISHED";               // data: list of gems
inline constexpr auto RECHECK_FOR_MATCHES_COMPLETE = "RECHECK_FOR_MATCHES_COMPLETE";
inline constexpr auto GEM_SPECIAL_PRODUCED = "GEM_SPECIAL_PRODUCED"; // data: the new meta type

}

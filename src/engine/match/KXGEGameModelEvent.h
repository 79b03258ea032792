#pragma once

/// What the model of a match tells, besides MATCH_RESOLVED, HERO_KILLED and NO_ACTIVE_HEROES of
/// KXGEEventType.
namespace KXGEGameModelEvent {

inline constexpr auto REQUIRE_EFFECT_PARAMS = "REQUIRE_SELECT_GEM"; // data: a KXGEEffectRequiredParam
inline constexpr auto POWER_APPLIED = "POWER_APPLIED";              // data: the KXGEPowerEffectResponse
inline constexpr auto COUNTER_APPLIED = "COUNTER_APPLIED";          // data: the KXGEEffectListResponse
inline constexpr auto HERO_PARALYZED = "HERO_PARALYZED";            // data: the unit
inline constexpr auto HERO_UNPARALYZED = "HEROES_UNPARALYZED";      // data: the unit
// data: list of the unit and its behaviour
inline constexpr auto HERO_BEHAVIOR_STARTED = "HERO_BEHAVIOR_STARTED";
inline constexpr auto HERO_BEHAVIOR_LAUNCHED = "HERO_BEHAVIOR_LAUNCHED";
inline constexpr auto HERO_BEHAVIOR_FINISHED = "HERO_BEHAVIOR_FINISHED";

}

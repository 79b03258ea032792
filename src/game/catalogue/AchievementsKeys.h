#pragma once

/// Under which keys the game variables list achievements.
namespace AchievementsKeys {

inline constexpr auto SELL_HERO_ID = "sell_hero";
inline constexpr auto SELL_STARSHIP_ID = "sell_starship";
inline constexpr auto WIN_EVENT_ID = "win_event";
inline constexpr auto GO_EVENT_ID = "go_event";
inline constexpr auto BUY_BASIC_PACKET_PREFIX = "buy_basic_packet_1";
inline constexpr auto BUY_NORMAL_PACKET_PREFIX = "buy_normal_packet_1";
inline constexpr auto BUY_DELUXE_PACKET_PREFIX = "buy_deluxe_packet_1";

// Completed by an event, or by a recruit's tier above 1.
inline constexpr auto FINISH_EVENT_ID = "finish_event_";
inline constexpr auto GET_CHARACTER_ID = "get_character_";
inline constexpr auto GET_STARSHIP_ID = "get_starship_";

// Incremental ones: their progress is counted for each prefix.
inline constexpr auto WIN_MATCH_PREFIX = "win_match_";
inline constexpr auto BUY_CHARACTER_SLOT_PREFIX = "buy_character_slot_";
inline constexpr auto BUY_STARSHIP_SLOT_PREFIX = "buy_starship_slot_";
inline constexpr auto HEAL_USED_PREFIX = "heal_used_";
inline constexpr auto REAPIR_USED_PREFIX = "repair_used_";
inline constexpr auto BUY_PACKET_PREFIX = "buy_packet_";

// Filled with the campaign's id and the act's order; "full" means with every reward.
inline constexpr auto FINISH_ACT_PREFIX = "finish_%s_act_%d";
inline constexpr auto FINISH_ACT_FULL_PREFIX = "finish_%s_act_%d_full";
inline constexpr auto FINISH_CAMPAIGN_PREFIX = "finish_%s_campaign";
inline constexpr auto FINISH_CAMPAIGN_FULL_PREFIX = "finish_%s_campaign_full";

}

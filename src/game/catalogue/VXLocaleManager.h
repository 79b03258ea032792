/*
 * Gives names to the keys under which texts are looked up, so that a misspelt name fails to
 * compile where a misspelt literal would go unnoticed until the text is shown. There are no
 * functions and no state here, and no two constants hold the same key. The string is what has to
 * match the texts; the constant's name is free to differ from it, and often does. Each constant is
 * a plain character pointer, so comparing one with == compares addresses, not letters.
 */
#pragma once

/// Keys of the texts that several screens show.
/// The game has no use for these so far; it uses the keys themselves: translate("continue").
namespace VXLocaleManager {

inline constexpr auto LOCALE_KEY_MENU = "menu_title";
// This key and "stardock" are also names of screens: CrewStardockSplitButtons gives the same word
// to translate() and to the event that opens the screen. It writes the words out itself, so a
// change here doesn't reach it.
inline constexpr auto LOCALE_KEY_CREW = "crew";
inline constexpr auto LOCALE_KEY_STARDOCK = "stardock";
// For upgrade, recruit and sell the string starts with "detail_", which the constant's name leaves
// out. Search for the string as well before renaming or removing one.
inline constexpr auto LOCALE_KEY_UPGRADE = "detail_upgrade";
inline constexpr auto LOCALE_KEY_RECRUIT = "detail_recruit";
inline constexpr auto LOCALE_KEY_SELL = "detail_sell";
inline constexpr auto LOCALE_KEY_LEVEL_UP = "level_up";
inline constexpr auto LOCALE_KEY_LEVEL = "level";
inline constexpr auto LOCALE_KEY_LEVEL_SHORT = "level_short";
inline constexpr auto LOCALE_KEY_INFO_UPGRADE = "info_upgrade";
inline constexpr auto LOCALE_KEY_INFO_MAX_LEVEL = "info_max_level";
inline constexpr auto LOCALE_KEY_INFO_LIMIT_LEVEL = "info_limit_level";
inline constexpr auto LOCALE_KEY_CHARACTER_UNASSIGNED = "character_unassigned";
inline constexpr auto LOCALE_KEY_CHAPTER_ENGAGE = "engage";
inline constexpr auto LOCALE_KEY_CONTINUE = "continue";
inline constexpr auto LOCALE_KEY_REPAIR = "repair";
// LOGIN groups these by name only. Most of the strings are bare words, so LOCALE_KEY_LOGIN_CANCEL
// is simply "cancel", and whatever else looks up "cancel" shares its wording.
inline constexpr auto LOCALE_KEY_LOGIN_LOGIN = "login";
inline constexpr auto LOCALE_KEY_LOGIN_EMAIL = "email";
inline constexpr auto LOCALE_KEY_LOGIN_PASS = "password";
inline constexpr auto LOCALE_KEY_LOGIN_REPASS = "repassword";
inline constexpr auto LOCALE_KEY_LOGIN_REGISTER = "register";
inline constexpr auto LOCALE_KEY_LOGIN_GUEST = "guest";
inline constexpr auto LOCALE_KEY_LOGIN_CANCEL = "cancel";
inline constexpr auto LOCALE_KEY_LOGIN_SIGN_UP = "sign_up";
inline constexpr auto LOCALE_KEY_LOGIN_REGISTER_TERM = "register_terms";
inline constexpr auto LOCALE_KEY_SHOP_TITLE = "shop";
inline constexpr auto LOCALE_KEY_CREW_TITLE = "crew_title";
// A key apart from LOCALE_KEY_RECRUIT, which is "detail_recruit". The two can be worded
// differently, so they can't stand in for each other.
inline constexpr auto LOCALE_KEY_CREW_RECRUIT = "crew_recruit";
inline constexpr auto LOCALE_KEY_REWARDS_BUTTON = "rewards_button";
inline constexpr auto LOCALE_KEY_RANKING_BUTTON = "ranking_button";
inline constexpr auto LOCALE_KEY_STORYLINE_MISSION = "mission";
inline constexpr auto LOCALE_KEY_LOCKED = "locked";
// The bare "rewards", while LOCALE_KEY_REWARDS_BUTTON is "rewards_button".
inline constexpr auto LOCALE_KEY_ACT_REWARDS = "rewards";
// Singular and plural are separate keys, so whoever shows a count has to choose between them.
inline constexpr auto LOCALE_KEY_ACT_WIN = "win";
inline constexpr auto LOCALE_KEY_ACT_WINS = "wins";
inline constexpr auto LOCALE_KEY_GAME_REWARDS_COLLECT = "collect";
inline constexpr auto LOCALE_KEY_GAME_REWARDS_YOU_WIN = "you_win";
inline constexpr auto LOCALE_KEY_GAME_REWARDS_POINTS = "points";
inline constexpr auto LOCALE_KEY_CHARACTERS = "characters";
inline constexpr auto LOCALE_KEY_WEAPONS = "weapons";
// Not the same text as LOCALE_KEY_LOSE_RETRY: this one is "retry", that one "lose_retry".
inline constexpr auto LOCALE_KEY_LOSE_GAME_RETRY = "retry";
inline constexpr auto LOCALE_KEY_STARSHIP_COMPARTMENTS = "starship_ship_compartments";
inline constexpr auto LOCALE_KEY_SELECT_STARSHIP_DOCK = "select_starship_dock";
// Three families of keys speak of healing: this one, the "lose_heal" pair, and the "heal_title"
// and "heal_body" of a notification.
inline constexpr auto LOCALE_KEY_HEAL = "character_detail_stats_heal";
inline constexpr auto LOCALE_KEY_POPUP_DAMAGE = "popup_damage";
inline constexpr auto LOCALE_KEY_POPUP_SHIELD_RECHARGE = "popup_shield_recharge";
inline constexpr auto LOCALE_KEY_POPUP_COLLECTED = "popup_collected";
inline constexpr auto LOCALE_KEY_POPUP_ONLY_COLLECTED = "popup_only_collected";
inline constexpr auto LOCALE_KEY_POPUP_TOTAL = "popup_total";
inline constexpr auto LOCALE_KEY_POPUP_SPECIAL = "popup_special";
inline constexpr auto LOCALE_KEY_POPUP_WITHOUT_EFFECT = "popup_without_effect";
inline constexpr auto LOCALE_KEY_POPUP_CHARACTER_INFO_NAME = "popup_game_character_info_name";
inline constexpr auto LOCALE_KEY_POPUP_CHARACTER_INFO_PASSIVE = "popup_game_character_info_passive";
inline constexpr auto LOCALE_KEY_POPUP_CHARACTER_INFO_COST = "popup_game_character_info_cost";
inline constexpr auto LOCALE_KEY_IMPROVE_SKILL_TITLE_TEXT = "popup_improve_skill_title";
inline constexpr auto LOCALE_KEY_IMPROVE_SKILL_MESSAGE_TEXT = "popup_improve_skill_message";
inline constexpr auto LOCALE_KEY_EVOLVE = "popup_evolve";
inline constexpr auto LOCALE_KEY_CAMPAIGN_UNLOCKED_TITLE = "new_campaign_unlocked_title";
inline constexpr auto LOCALE_KEY_CAMPAIGN_UNLOCKED_MESSAGE = "new_campaign_unlocked_message";
inline constexpr auto LOCALE_KEY_LOSE_RETRY = "lose_retry";
inline constexpr auto LOCALE_KEY_LOSE_LEAVE = "lose_leave";
inline constexpr auto LOCALE_KEY_LOSE_YOYU_LOSE = "lose_you_lose";
inline constexpr auto LOCALE_KEY_LOSE_TRY_AGAIN = "lose_try_again";
inline constexpr auto LOCALE_KEY_LOSE_HEAL = "lose_heal";
inline constexpr auto LOCALE_KEY_LOSE_HEAL_ALL = "lose_heal_all";
// The notification keys come in pairs, one ending in "_title" and one in "_body". A new
// notification needs both.
inline constexpr auto NOTIFICATION_ALL_HEROES_HEALTH_RECOVER_TITLE_TEXT_KEY =
    "all_heroes_health_recover_title";
inline constexpr auto NOTIFICATION_ALL_HEROES_HEALTH_RECOVER_BODY_TEXT_KEY = "all_heroes_health_recover_body";
inline constexpr auto NOTIFICATION_PENDING_HERO_EXPIRE_WARN_TITLE_TEXT_KEY = "pending_hero_expire_warn_title";
inline constexpr auto NOTIFICATION_PENDING_HERO_EXPIRE_WARN_BODY_TEXT_KEY = "pending_hero_expire_warn_body";
inline constexpr auto NOTIFICATION_PENDING_HERO_EXPIRED_TITLE_TEXT_KEY = "pending_hero_expired_title";
inline constexpr auto NOTIFICATION_PENDING_HERO_EXPIRED_BODY_TEXT_KEY = "pending_hero_expired_body";
// The name says FINISHED but the string says "expired", unlike the next pair, where both say
// finished. Deriving the string from the name would miss the text.
inline constexpr auto NOTIFICATION_EVENT_ALMOST_FINISHED_TITLE_TEXT_KEY = "event_almost_expired_title";
inline constexpr auto NOTIFICATION_EVENT_ALMOST_FINISHED_BODY_TEXT_KEY = "event_almost_expired_body";
inline constexpr auto NOTIFICATION_EVENT_FINISHED_TITLE_TEXT_KEY = "event_finished_title";
inline constexpr auto NOTIFICATION_EVENT_FINISHED_BODY_TEXT_KEY = "event_finished_body";
inline constexpr auto NOTIFICATION_DAILY_REWARD_TITLE_TEXT_KEY = "daily_reward_title";
inline constexpr auto NOTIFICATION_DAILY_REWARD_BODY_TEXT_KEY = "daily_reward_body";
inline constexpr auto NOTIFICATION_HEAL_TITLE_TEXT_KEY = "heal_title";
inline constexpr auto NOTIFICATION_HEAL_BODY_TEXT_KEY = "heal_body";
// One title serves three messages, and the word before MESSAGE tells them apart: diplomacy,
// character or starship. The unbalanced game keys below follow the same pattern, so a further
// cause needs a message in each group.
inline constexpr auto POPUP_CANT_PLAY_TITLE = "popup_cant_play_title";
inline constexpr auto POPUP_CANT_PLAY_DIPLOMACY_MESSAGE = "popup_cant_play_diplomacy_message";
inline constexpr auto POPUP_CANT_PLAY_CHARACTER_MESSAGE = "popup_cant_play_character_message";
inline constexpr auto POPUP_CANT_PLAY_STARSHIP_MESSAGE = "popup_cant_play_starship_message";
inline constexpr auto POPUP_UNBALANCED_GAME_TITLE = "popup_unbalanced_game_title";
inline constexpr auto POPUP_UNBALANCED_GAME_DIPLOMACY_MESSAGE = "popup_unbalanced_game_diplomacy_message";
inline constexpr auto POPUP_UNBALANCED_GAME_CHARACTER_MESSAGE = "popup_unbalanced_game_character_message";
inline constexpr auto POPUP_UNBALANCED_GAME_STARSHIP_MESSAGE = "popup_unbalanced_game_starship_message";

}

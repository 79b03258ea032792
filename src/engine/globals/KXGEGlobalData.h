#pragma once

#include <string>

/// Words and numbers that the data files, the save game and the engine's screens share.
namespace KXGEGlobalData {

inline constexpr int STAGE_WIDTH_DEFAULT = 640;
inline constexpr int STAGE_HEIGHT_DEFAULT = 960; // of the shortest screen

// Keys of the files' addresses in the application configuration.
inline const std::string APP_CONFIG_HEROES_TAG = "heroes";
inline const std::string APP_CONFIG_GAME_TAG = "game";
inline const std::string APP_CONFIG_CAMPAIGN_TAG = "campaign";
inline const std::string APP_CONFIG_EVENTS_TAG = "events";
inline const std::string APP_CONFIG_RANKINGS_TAG = "rankings";
inline const std::string APP_CONFIG_DAILY_REWARDS_TAG = "dailyRewards";
inline const std::string APP_CONFIG_GAME_VARS_TAG = "gameVars";
inline const std::string APP_CONFIG_ASSETS_TAG = "assets";
inline const std::string APP_CONFIG_EVENTS_ASSETS_TAG = "events_assets";

inline constexpr auto SAVE_GAME_LOCAL_URL = "savegame.json";

inline constexpr auto BASIC_COIN_KEY = "coins";
inline constexpr auto PREMIUM_COIN_KEY = "premium";
inline constexpr auto ENERGY_DRINK_KEY = "energy_drink"; // heals heroes and refills over time
inline constexpr auto SECTION_PACK_CARD_SKEY = "packets";
inline constexpr auto SECTION_PACK_SLOT_KEY = "slots";
inline constexpr auto SLOT_KEY = "slot";

inline constexpr int MAX_SELECTED_HEROES = 3;

}
